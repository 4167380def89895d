import type { ManifestMap } from '../../runtime/types';
import { materialControls } from './material-controls';
import { materialLists } from './material-lists';
import { otherLibraries } from './other-libraries';

/** What each library component takes, and how the runtime is to fill it. */
export const libraryComponentManifests: ManifestMap = {
  ...otherLibraries,
  '@pelbrinapp/material-components': { ...materialControls, ...materialLists },
};
