import type { fontFaces } from './font-faces';

/** Phones have the whole fonts packaged. */
export const latinFontFaces: typeof fontFaces = [];
