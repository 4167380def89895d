import release from './release.json';

/**
 * What differs from one build to the next. Without any of these variables the app runs against the
 * local service. They are read one by one and by their full names, because the bundler replaces
 * each of them by its text.
 */
const services = process.env.EXPO_PUBLIC_SERVICES_URL || 'http://localhost:4100';
/** Pictures and files are always asked for by "https://", whatever the services speak. */
const downloads = services.replace(/^http:/, 'https:');

export const settings = {
  appId: process.env.EXPO_PUBLIC_APP_ID || '6a1f3c52-0d8e-4b7a-9c41-2e5f7b90d3a6',
  appVersion: process.env.EXPO_PUBLIC_APP_VERSION || release.id,
  ownerAccountId: Number(process.env.EXPO_PUBLIC_OWNER_ACCOUNT_ID || 1),

  databaseURL: process.env.EXPO_PUBLIC_DATABASE_URL || `${services}/db`,
  databaseAPIURL: process.env.EXPO_PUBLIC_DATABASE_API_URL || `${services}/api`,
  notificationsURL: process.env.EXPO_PUBLIC_NOTIFICATIONS_URL || `${services}/notifications`,
  analyticsURL: process.env.EXPO_PUBLIC_ANALYTICS_URL || `${services}/analytics`,
  imagesURL: process.env.EXPO_PUBLIC_IMAGES_URL || `${downloads}/pictures`,
  filesURL: process.env.EXPO_PUBLIC_FILES_URL || `${downloads}/files`,
  assetsURL: process.env.EXPO_PUBLIC_ASSETS_URL || `${downloads}/assets`,
  /** Pictures from here are asked for in the size at which they are drawn. */
  imageCDNDomain: process.env.EXPO_PUBLIC_IMAGE_CDN_DOMAIN || services.split('/')[2],
  /** Nothing is reported without it. */
  errorReportingDSN: process.env.EXPO_PUBLIC_ERROR_REPORTING_DSN || '',
  /** Domains of services that continue the app's traces. */
  traceDomains: (process.env.EXPO_PUBLIC_TRACE_DOMAINS || '').split(','),

  /** The navigation apps that directions are handed to. */
  googleMapsHost: process.env.EXPO_PUBLIC_GOOGLE_MAPS_HOST || 'www.google.com',
  appleMapsHost: process.env.EXPO_PUBLIC_APPLE_MAPS_HOST || 'maps.apple.com',
  wazeHost: process.env.EXPO_PUBLIC_WAZE_HOST || 'waze.com',

  /** The browser's map tiles, with {z}, {x} and {y}, and the credit they ask for as HTML. */
  mapTilesURL: process.env.EXPO_PUBLIC_MAP_TILES_URL || '',
  mapTilesCredit: process.env.EXPO_PUBLIC_MAP_TILES_CREDIT || '',
  mapKey: process.env.EXPO_PUBLIC_MAP_KEY || '',
  administratorEmail: process.env.EXPO_PUBLIC_ADMINISTRATOR_EMAIL || 'admin@plates.example',
  /** An account for trying things out, which no customer is to find. */
  testVendorEmail: process.env.EXPO_PUBLIC_TEST_VENDOR_EMAIL || 'testvendor@plates.example',
  storefrontURL: process.env.EXPO_PUBLIC_STOREFRONT_URL || 'https://store.plates.example',
};
