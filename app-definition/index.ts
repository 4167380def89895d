import { screens } from '../screens';
import { defineApp } from './define';
import { root } from './root';

export { assetMap } from './asset-map';
export { flags } from './flags';
export { settings } from './settings';

/** The document that the runtime reads. It is put together once, before anything is drawn. */
export const app = defineApp(root, screens);
