/** The page itself shows it already while the app is on its way. */
export const logo = '/logo.svg';
