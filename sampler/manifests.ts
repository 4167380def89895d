/*
 * Tells the runtime which props the sampler's components take, with one role for what is entered
 * in KeptEntries and another for StoredEntries.
 */
import type { LibraryComponentManifest, ManifestMap, PropRole } from '../runtime/types';

const entries = (displayName: string, role: PropRole): LibraryComponentManifest => ({
  displayName,
  props: [
    { name: 'name', type: 'text', role },
    { name: 'recipe', type: 'file', role },
    { name: 'photo', type: 'image', role },
  ],
});

export const samplerManifests: ManifestMap = {
  sampler: {
    Broken: { displayName: 'Broken', props: [] },
    KeptEntries: entries('Kept Entries', 'formValue'),
    StoredEntries: entries('Stored Entries', 'autosaveInput'),
  },
};
