/** For local use only: everybody can read this password. */
export const SAMPLE_PASSWORD = 'roving-local';

/** Opens the account of `forgot@plates.example`, which then asks for a new password. */
export const SAMPLE_TEMPORARY_PASSWORD = 'temporary-local';

export const ADMINISTRATOR = 'admin@plates.example';

export const SAMPLE_ACCOUNTS = {
  [ADMINISTRATOR]: 'administrator, approved customer',
  'customer@plates.example': 'customer who follows two vendors',
  'vendor@plates.example': 'vendor, open now',
  'closed@plates.example': 'vendor, closed, with permanent hours',
  'pending@plates.example': 'vendor who awaits approval, and sees the logo alone',
  'testvendor@plates.example': 'test vendor, which the discovery lists leave out',
  'forgot@plates.example': `customer; "${SAMPLE_TEMPORARY_PASSWORD}" is a temporary password`,
};
