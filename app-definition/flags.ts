import type { Flags } from '../runtime/types';

export const flags: Flags = {
  /** Pictures start as the blurred preview that is stored with them. */
  hasImageBlurhash: true,
  /** With the web layout "mobile", every device counts as a phone. */
  hasNewMobileOnlyApp: true,
  /** Lists, tabs and icons show that they are at work. */
  hasUpdatedLoadingStates: true,
};
