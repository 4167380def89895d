import { Broken } from './Broken';
import { Entries } from './Entries';

/** Components of the sampler's own, beside those of the libraries. */
export const samplerLibraries = {
  sampler: {
    Broken,
    /** In the registry, but in no manifest. */
    Undescribed: Broken,
    KeptEntries: Entries,
    StoredEntries: Entries,
  },
};
