/*
 * Checks what chooseFromLibrary makes of a picked asset: the file name it gives and the bytes it
 * leaves of a photo. Only the system's picker is mocked, with one asset for one call; naming and
 * the removal of metadata run as in the app.
 */
import { launchImageLibraryAsync } from 'expo-image-picker';
import { imageSize } from 'image-size';
import { expect, it, vi } from 'vitest';
import { chooseFromLibrary } from './image-picker';

// Vitest moves this above the imports, so the picker module already gets the mock.
vi.mock('expo-image-picker', () => ({ launchImageLibraryAsync: vi.fn() }));

// In the third row the data itself holds a slash: cutting after the last one would give "A" as the
// name. In the fourth the content begins as a JPEG does, so .HEIC gives way to .jpg.
it.each([
  ['its own', { uri: 'file:///cache/1.jpg', fileName: 'truck.jpg' }, 'truck.jpg'],
  ['that of its file', { uri: 'file:///cache/1.jpg', fileName: null }, '1.jpg'],
  ['one after its type', { uri: 'data:image/png;base64,A/A', mimeType: 'image/png' }, 'photo.png'],
  [
    'one after its content',
    { uri: 'file:///cache/1.heic', fileName: 'IMG_1.HEIC', base64: '/9j/4AAQ' },
    'IMG_1.jpg',
  ],
])('gives a picture a name: %s', async (_, asset, fileName) => {
  // The row's asset is spread last, so its own base64 replaces the default.
  vi.mocked(launchImageLibraryAsync).mockResolvedValueOnce({
    canceled: false,
    assets: [{ width: 1, height: 1, base64: 'AA==', ...asset }],
  });
  expect((await chooseFromLibrary()).image).toMatchObject({ fileName });
});

/** A part of a JPEG: its mark, its length, its content. */
const part = (mark: number, ...content: (string | number[])[]) => {
  const bytes = Buffer.concat(content.map((piece) => Buffer.from(piece as string, 'latin1')));
  // The length counts its own two bytes: 'at home' has 7, so 9 is written. It fits one byte only
  // up to 253 bytes of content.
  return Buffer.concat([Buffer.from([0xff, mark, 0, bytes.length + 2]), bytes]);
};

it('leaves out where a photo was taken, and keeps which side is up', async () => {
  const littleEndian = [0x49, 0x49, 42, 0, 8, 0, 0, 0, 2, 0];
  const maker = [0x0f, 1, 2, 0, 4, 0, 0, 0, 0, 0, 0, 0];
  const onItsSide = [0x12, 1, 3, 0, 1, 0, 0, 0, 6, 0, 0, 0];
  const size = part(0xc0, [8, 0, 2, 0, 3, 1, 1, 0x11, 0]);
  const picture = Buffer.concat([part(0xda, [1, 1, 0, 0, 63, 0]), Buffer.from([1, 2, 0xff, 0xd9])]);
  // The words to be removed stand in three parts. The first also holds the orientation, so
  // dropping it without a replacement would fail the check for 6.
  const photo = Buffer.concat([
    Buffer.from([0xff, 0xd8]),
    part(0xe1, 'Exif\0\0', littleEndian, maker, onItsSide, [0, 0, 0, 0], 'at home'),
    part(0xe1, 'http://ns.adobe.com/xap/1.0/\0', 'at home'),
    part(0xed, 'at home'),
    size,
    picture,
  ]);
  vi.mocked(launchImageLibraryAsync).mockResolvedValueOnce({
    canceled: false,
    assets: [{ uri: 'blob:1', width: 3, height: 2, base64: photo.toString('base64') }],
  });
  const { image } = await chooseFromLibrary();
  const sent = Buffer.from(image?.base64 ?? '', 'base64');
  expect(sent.includes('at home')).toBe(false);
  expect(imageSize(sent)).toMatchObject({ width: 3, height: 2, orientation: 6 });
  // Size and picture must come through byte for byte, at the very end.
  expect(sent.subarray(-picture.length - size.length)).toEqual(Buffer.concat([size, picture]));
});
