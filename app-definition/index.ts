import type { AppObject, ScreenDefinition } from '../runtime/types';
import * as screens from '../screens';
import { root } from './root';
import { SCREENS } from './screen-ids';

const screensByName: Record<string, ScreenDefinition> = screens satisfies Record<
  keyof typeof SCREENS,
  ScreenDefinition
>;

/** Each screen is put together when it is first opened: all of them would hold up the start. */
const components: AppObject['components'] = {};
for (const [name, { id }] of Object.entries(SCREENS)) {
  Object.defineProperty(components, id, { enumerable: true, get: () => screensByName[name] });
}

/** The document that the runtime reads. */
export const app: AppObject = { ...root, components };
