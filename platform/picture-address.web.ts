/**
 * Addresses of pictures and files are always "https://". The local service speaks plain HTTP, which a browser
 * accepts from its own machine, and from another for a page that came from there without HTTPS.
 */
export function pictureAddress(address: string): string {
  const { protocol, hostname } = window.location;
  const plainHosts = ['localhost', '127.0.0.1', protocol === 'http:' && hostname];
  return address.replace(/^https:\/\/([^/:]+)/, (start, host) =>
    plainHosts.includes(host) ? `http://${host}` : start,
  );
}
