/*
 * Runs the phones' share module as iOS and then as Android, with the file and sharing modules
 * mocked. What the module writes lands in a map from the file's URI to its content.
 */
import { shareAsync } from 'expo-sharing';
import { Share } from 'react-native';
import { afterEach, expect, it, vi } from 'vitest';
import { setPlatformName } from './platform-name';

const files = vi.hoisted(() => new Map<string, string>());
vi.mock('expo-sharing', () => ({ shareAsync: vi.fn() }));
vi.mock('expo-file-system', () => ({
  Paths: { cache: 'cache' },
  File: class {
    uri: string;
    constructor(folder: string, name: string) {
      this.uri = `${folder}/${name}`;
    }
    write(content: string) {
      files.set(this.uri, content);
    }
  },
}));

// The name is kept between calls; undefined lets the next one ask the system again.
afterEach(() => setPlatformName(undefined));

const menu = { title: 'Menu', message: 'Menu', type: 'image/png', extension: 'png' };
const content = 'data:image/png;base64,AAAA';
const address = 'https://img.example/menu.png';

it('shares a file itself, or its address when the file could not be had', async () => {
  const phone = await vi.importActual<typeof import('./share')>('./share.ts');
  const shareText = vi.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction' });

  setPlatformName('ios');
  await phone.openShareSheet({ ...menu, url: content });
  expect(shareText).toHaveBeenLastCalledWith(expect.objectContaining({ url: content }));

  setPlatformName('android');
  await phone.openShareSheet({ ...menu, url: content });
  // Still the one call from iOS: on Android the content went to shareAsync as a file.
  expect(shareText).toHaveBeenCalledTimes(1);
  const [[file]] = vi.mocked(shareAsync).mock.calls;
  // "Menu" lacks the extension, so ".png" is added, and only what follows the comma of the data
  // URI is written.
  expect([file, files.get(file)]).toEqual(['cache/Menu.png', 'AAAA']);

  await phone.openShareSheet({ ...menu, url: address });
  expect(shareText).toHaveBeenLastCalledWith({ title: 'Menu', message: address });
});
