import { defineApp } from '../language/define';
import * as screens from '../screens';
import { root } from './root';

/** The document that the runtime reads. It is put together once, before anything is drawn. */
export const app = defineApp(root, Object.values(screens));
