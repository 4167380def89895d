// The icon font holds 2,200 icons, and the app shows a hundred of them. For browsers, which fetch the
// font with the first screen, this makes one of the icons that the code names.
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import subsetFont from 'subset-font';

const PACKAGE = 'node_modules/@expo/vector-icons/build/vendor/react-native-vector-icons';
const ROOMS = [
  'app-definition',
  'language',
  'libraries',
  'platform',
  'runtime',
  'sampler',
  'screens',
];
/** Icons are named in full, never put together: any quoted word may be the name of one. */
const WORD = /["'`]([a-z0-9]+(?:[-_][a-z0-9]+)*)["'`]/g;

/** Writes the font and the list of its icons; returns them by the names of the whole ones. */
export async function writeNamedIcons(projectFolder) {
  const path = (...names) => join(projectFolder, ...names);
  const allGlyphs = JSON.parse(readFileSync(path(PACKAGE, 'glyphmaps/MaterialIcons.json'), 'utf8'));
  const words = ROOMS.flatMap((room) =>
    readdirSync(path(room), { recursive: true })
      .filter((file) => /\.tsx?$/.test(file))
      .flatMap((file) => [...readFileSync(path(room, file), 'utf8').matchAll(WORD)])
      .map(([, word]) => word.replaceAll('_', '-')),
  );
  const names = [...new Set(words)].filter((word) => Object.hasOwn(allGlyphs, word)).sort();
  const glyphs = Object.fromEntries(names.map((name) => [name, allGlyphs[name]]));
  const font = await subsetFont(
    readFileSync(path(PACKAGE, 'Fonts/MaterialIcons.ttf')),
    String.fromCodePoint(...Object.values(glyphs)),
    { targetFormat: 'woff2' },
  );

  const folder = path('dist/named-icons');
  mkdirSync(folder, { recursive: true });
  const files = { font: join(folder, 'icons.woff2'), glyphs: join(folder, 'icons.json') };
  writeFileSync(files.font, font);
  writeFileSync(files.glyphs, JSON.stringify(glyphs));
  return files;
}
