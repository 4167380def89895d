/*
 * Puts the sampler's screens together into an app that takes everything else from the root of the
 * real one. The name given to openSampler decides which screen comes first.
 */
import { root } from '../app-definition/root';
import type { AppObject } from '../runtime/types';
import { boxes, openingHours } from './boxes';
import { broken, emptyChild } from './broken';
import { contents, dish } from './contents';
import { datasources } from './data-model';
import { formValues } from './form-values';
import { inputs } from './inputs';
import { lists, longList, reversedList } from './lists';
import { samplerManifests } from './manifests';
import { material } from './material';
import { media } from './media';
import { positions } from './positions';
import { tables } from './table';
import { SCREENS, screenId } from './words';

/**
 * Both the search for the first screen and the components of the app come from this list: a screen
 * left out can be neither opened by name nor reached from another.
 */
const screens = [
  contents,
  dish,
  longList,
  reversedList,
  lists,
  tables,
  boxes,
  openingHours,
  media,
  broken,
  emptyChild,
  formValues,
  inputs,
  material,
  positions,
];

/** A small app of its own that opens with one screen; with its contents if there is no such screen. */
export function openSampler(name: string): AppObject {
  const first = screens.find(({ id }) => id === screenId(name)) ?? contents;
  // The root comes first so that the entries below replace its own. Manifests are joined, but
  // components are replaced as a whole.
  return {
    ...root,
    datasources,
    magicLayout: true,
    launchComponentId: first.id,
    authComponentId: first.id,
    libraryComponentManifests: { ...root.libraryComponentManifests, ...samplerManifests },
    components: Object.fromEntries(screens.map((screen) => [screen.id, screen])),
  };
}

export { SCREENS };
