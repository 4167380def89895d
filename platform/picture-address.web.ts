/**
 * Addresses of pictures and files are always "https://". The local service speaks plain HTTP, which a
 * browser accepts from its own machine.
 */
export const pictureAddress = (address: string): string =>
  address.replace(/^https:\/\/(?=(localhost|127\.0\.0\.1)[:/])/, 'http://');
