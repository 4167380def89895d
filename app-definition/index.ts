import { screens } from '../screens';
import { defineApp } from './define';
import { root } from './root';

/** The document that the runtime reads. It is put together once, before anything is drawn. */
export const app = defineApp(root, screens);
