/*
 * Gives each case a window with nothing but a location, and checks which addresses turn to plain
 * HTTP.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { pictureAddress } from './picture-address.web';

afterEach(() => void vi.unstubAllGlobals());

// In the last row the hosts are the same, but the page itself has HTTPS, so the picture keeps it.
it.each([
  ['http://localhost:8081', 'https://127.0.0.1:4100/a.png', 'http://127.0.0.1:4100/a.png'],
  ['http://192.168.1.7:8081', 'https://192.168.1.7:4100/a.png', 'http://192.168.1.7:4100/a.png'],
  ['http://192.168.1.7:8081', 'https://plates.test/a.png', 'https://plates.test/a.png'],
  ['https://plates.test', 'https://plates.test/a.png', 'https://plates.test/a.png'],
])('a page at %s loads the picture %s', (page, address, loaded) => {
  vi.stubGlobal('window', { location: new URL(page) });
  expect(pictureAddress(address)).toBe(loaded);
});
