import poppins100 from '@fontsource/poppins/files/poppins-latin-100-normal.woff2';
import poppins200 from '@fontsource/poppins/files/poppins-latin-200-normal.woff2';
import poppins300 from '@fontsource/poppins/files/poppins-latin-300-normal.woff2';
import poppins400 from '@fontsource/poppins/files/poppins-latin-400-normal.woff2';
import poppins500 from '@fontsource/poppins/files/poppins-latin-500-normal.woff2';
import poppins600 from '@fontsource/poppins/files/poppins-latin-600-normal.woff2';
import poppins700 from '@fontsource/poppins/files/poppins-latin-700-normal.woff2';
import poppins800 from '@fontsource/poppins/files/poppins-latin-800-normal.woff2';
import poppins900 from '@fontsource/poppins/files/poppins-latin-900-normal.woff2';
import roboto100 from '@fontsource/roboto/files/roboto-latin-100-normal.woff2';
import roboto300 from '@fontsource/roboto/files/roboto-latin-300-normal.woff2';
import roboto400 from '@fontsource/roboto/files/roboto-latin-400-normal.woff2';
import roboto500 from '@fontsource/roboto/files/roboto-latin-500-normal.woff2';
import roboto700 from '@fontsource/roboto/files/roboto-latin-700-normal.woff2';
import roboto900 from '@fontsource/roboto/files/roboto-latin-900-normal.woff2';

/** What these files hold, as their makers say. */
const LETTERS =
  'U+0000-00FF, U+0131, U+0152-0153, U+02BB-02BC, U+02C6, U+02DA, U+02DC, U+0304, U+0308, U+0329, ' +
  'U+2000-206F, U+20AC, U+2122, U+2191, U+2193, U+2212, U+2215, U+FEFF, U+FFFD';

/**
 * The letters of western languages alone: a tenth of a whole font, and mostly all that a page shows. For
 * any other letter, a browser fetches the whole one.
 */
export const latinFontFaces = [
  { family: 'Poppins', weight: '100', file: poppins100 },
  { family: 'Poppins', weight: '200', file: poppins200 },
  { family: 'Poppins', weight: '300', file: poppins300 },
  { family: 'Poppins', weight: '400', file: poppins400 },
  { family: 'Poppins', weight: '500', file: poppins500 },
  { family: 'Poppins', weight: '600', file: poppins600 },
  { family: 'Poppins', weight: '700', file: poppins700 },
  { family: 'Poppins', weight: '800', file: poppins800 },
  { family: 'Poppins', weight: '900', file: poppins900 },
  { family: 'Roboto', weight: '100', file: roboto100 },
  { family: 'Roboto', weight: '300', file: roboto300 },
  { family: 'Roboto', weight: '400', file: roboto400 },
  { family: 'Roboto', weight: '500', file: roboto500 },
  { family: 'Roboto', weight: '700', file: roboto700 },
  { family: 'Roboto', weight: '900', file: roboto900 },
].map((face) => ({ ...face, letters: LETTERS }));
