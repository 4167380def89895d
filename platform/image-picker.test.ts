import { launchImageLibraryAsync } from 'expo-image-picker';
import { expect, it, vi } from 'vitest';
import { chooseFromLibrary } from './image-picker';

vi.mock('expo-image-picker', () => ({ launchImageLibraryAsync: vi.fn() }));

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
  vi.mocked(launchImageLibraryAsync).mockResolvedValueOnce({
    canceled: false,
    assets: [{ width: 1, height: 1, base64: 'AA==', ...asset }],
  });
  expect((await chooseFromLibrary()).image).toMatchObject({ fileName });
});
