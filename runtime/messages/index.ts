import { getUserLanguageCode } from '../../platform/locale';
import type { MessageTable } from './message-table';

export * from './alerts';
export * from './labels';

/** The message in the language of the device, in English where it is not translated. */
export function getLocalizedText<Entry>(table: MessageTable<Entry>): Entry {
  const code = getUserLanguageCode();
  return Object.hasOwn(table, code) ? table[code as keyof typeof table] : table.en;
}
