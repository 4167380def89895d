// Holds the rooms of the code and who may import whom. Arrows point one way only, so that a room
// can be read, tested and replaced without those that build on it.
import { existsSync, readFileSync } from 'node:fs';
import { dirname, join, normalize } from 'node:path';
import ts from 'typescript';

/** The vocabulary and the types of the definition format. */
const FORMAT = ['runtime/constants', 'runtime/types'];
const DATA_MODEL = ['app-definition/data-model.ts', 'app-definition/data-ids.ts'];

/** Only the client itself sends requests: time limits, keys and sessions have one place. */
const REQUEST = 'runtime/client/request.ts';

const GROUND = [...FORMAT, 'runtime/values', 'platform'];
const STATE = [...GROUND, 'runtime/store', 'runtime/bindings'];
const SERVICES = [...STATE, 'runtime/requests', 'runtime/client'];
const ACTIONS = [...SERVICES, 'runtime/context', 'runtime/actions'];
const LOOK = ['runtime/branding', 'runtime/layout'];
const DRAWING = [...ACTIONS, ...LOOK, 'runtime/messages'];
const SCREEN = [...DRAWING, 'runtime/components', 'runtime/inputs'];

/** What library components take, as data: the app is assembled from it without drawing anything. */
const MANIFESTS = 'manifests of libraries';
const MANIFEST = /^libraries\/(manifests|declare|.*\.manifest)\.ts$/;

/**
 * What each room may import beside its own modules. A module belongs to the longest name here that
 * its path begins with.
 */
const ROOMS: Record<string, string[]> = {
  // The words that definitions are written in. They know no app: not its tables, not its colours.
  language: FORMAT,
  'app-definition': [...FORMAT, 'language', 'libraries/manifests.ts'],
  // The assembled app: the one module of the definition that knows the screens.
  'app-definition/index.ts': [...FORMAT, 'language', 'app-definition', 'screens'],
  screens: [...FORMAT, 'language', 'app-definition'],

  'runtime/constants': [],
  'runtime/types': FORMAT,
  'runtime/values': FORMAT,
  'runtime/store': GROUND,
  'runtime/bindings': STATE,
  'runtime/requests': STATE,
  'runtime/client': [...STATE, 'runtime/requests', REQUEST],
  [REQUEST]: [...STATE, 'runtime/client'],
  'runtime/actions': [...SERVICES, 'runtime/context'],
  'runtime/context': GROUND,
  'runtime/messages': GROUND,
  'runtime/branding': GROUND,
  'runtime/layout': [...STATE, 'runtime/context', 'runtime/branding'],
  'runtime/components': DRAWING,
  'runtime/inputs': [...DRAWING, 'runtime/components'],
  'runtime/shell/screen': SCREEN,
  'runtime/shell/navigation': [...SCREEN, 'runtime/shell/screen'],
  'runtime/shell': [...SCREEN, 'runtime/shell/screen', 'runtime/shell/navigation'],

  libraries: [...FORMAT, 'runtime/values/color-space.ts', 'platform'],
  [MANIFESTS]: FORMAT,
  platform: [],

  // An example of the language, with a data model that builds on the app's.
  sampler: [...FORMAT, 'language', 'app-definition'],
  'sampler/components': [...FORMAT, 'platform'],

  'local-service': [...FORMAT, ...DATA_MODEL, 'sampler/data-model.ts'],
  e2e: [
    ...FORMAT,
    ...DATA_MODEL,
    'app-definition/screen-ids.ts',
    'language/define.ts',
    'local-service/start.ts',
  ],
};

/** Facilities of the phone come from packages that only platform/ knows: one file replaces one. */
const PHONE_PACKAGE = /^(expo($|[-/])|@expo\/|@react-native|react-native-|lottie-|leaflet)/;

/** What these say or compute holds without a screen. */
const WITHOUT_REACT = [
  'language',
  'app-definition',
  'screens',
  'sampler',
  'runtime/values',
  'runtime/bindings',
  'runtime/requests',
  MANIFESTS,
];
const REACT_PACKAGE = /^react($|-)/;

/** The modules at the top put everything together, and scripts/ looks after them. */
const FREE = /^(scripts\/|[^/]+$)/;
const TEST = /\.test\.tsx?$|(^|\/)fixtures?[/.]/;

const faults = ts.sys
  .readDirectory('.', ['.ts', '.tsx'], ['node_modules', 'dist', 'android', 'ios'])
  .map((path) => normalize(path))
  .filter((path) => !FREE.test(path) && !TEST.test(path))
  .flatMap(faultsOf);

for (const fault of faults) console.error(fault);
console.log(faults.length ? `${faults.length} against the rooms.` : 'Every import fits the rooms.');
process.exitCode = faults.length ? 1 : 0;

function faultsOf(path: string): string[] {
  const room = roomOf(path);
  if (!room) return [`${path}: in no room that scripts/check-rooms.ts knows`];

  const text = readFileSync(path, 'utf8');
  return ts.preProcessFile(text, true, true).importedFiles.flatMap(({ fileName, pos }) => {
    const isAllowed = fileName.startsWith('.')
      ? mayImportModule(room, moduleAt(join(dirname(path), fileName)))
      : mayImportPackage(room, fileName);
    const line = text.slice(0, pos).split('\n').length;
    return isAllowed ? [] : [`${path}:${line}: ${room} may not import '${fileName}'`];
  });
}

function roomOf(path: string): string | undefined {
  if (MANIFEST.test(path)) return MANIFESTS;
  return Object.keys(ROOMS)
    .filter((room) => path === room || path.startsWith(`${room}/`))
    .sort((a, b) => b.length - a.length)[0];
}

/** The file behind an import without its ending; pictures and the like are named in full. */
function moduleAt(path: string): string {
  const endings = ['.ts', '.tsx', '.web.ts', '.web.tsx', '/index.ts', '/index.tsx'];
  return endings.map((ending) => path + ending).find((file) => existsSync(file)) ?? path;
}

function mayImportModule(room: string, path: string): boolean {
  if (TEST.test(path)) return false;
  const target = roomOf(path);
  if (!target) return !/\.tsx?$/.test(path);
  return [room, ...ROOMS[room]].some((allowed) => allowed === target || allowed === path);
}

function mayImportPackage(room: string, name: string): boolean {
  if (PHONE_PACKAGE.test(name)) return room === 'platform';
  return !(WITHOUT_REACT.includes(room) && REACT_PACKAGE.test(name));
}
