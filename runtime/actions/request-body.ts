import { isBase64EncodedFile } from '../client/file-content';
import type { ActionValues } from '../types';
import { toDeep, type ValueMap } from '../values/maps';
import { isSourceValue } from './run';

/**
 * The body of a record write: field id to value. False, "" and nothing are written as null, numbers as
 * they are. Pictures lose the content they were picked with: it has been uploaded by now.
 */
export function createRequestObject(fields: ActionValues | undefined): ValueMap {
  const body = Object.entries(fields ?? {}).map(([fieldId, entry]) => [
    fieldId,
    isSourceValue(entry) ? toRequestValue(entry.value) : createRequestObject(entry),
  ]);
  return toDeep(Object.fromEntries(body));
}

function toRequestValue(value: unknown): unknown {
  if (typeof value === 'number') return value;
  if (typeof value !== 'object' || value === null) return value || null;
  if (Array.isArray(value)) return value.filter((element) => !isBase64EncodedFile(element));
  return Object.fromEntries(
    Object.entries(value).filter(([, entry]) => !isBase64EncodedFile(entry)),
  );
}
