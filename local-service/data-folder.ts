import { fileURLToPath } from 'node:url';

/** What people enter while they try the app; not under version control. */
export const DATA_FOLDER = fileURLToPath(new URL('./data', import.meta.url));
