import { renderAsync } from '@resvg/resvg-js';
import { expect, test } from 'vitest';
import { decodeBlurhash } from '../../runtime/components/ImageView/blurhash';
import { hashUpload } from './blurred-preview';

const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="80" height="40">
  <rect width="40" height="40" fill="#d00"/></svg>`;
const bytes = (await renderAsync(svg)).asPng();
const picture = { bytes, type: 'png', width: 80, height: 40 };

/** The middles of the four quarters of the preview, row by row. */
function quartersOf(hash = '') {
  const pixels = decodeBlurhash(hash, 8, 8) ?? [];
  return [18, 22, 50, 54].map((index) => (pixels[index][1] < 128 ? 'red' : 'white'));
}

test.each([
  ['as it lies', undefined, ['red', 'white', 'red', 'white']],
  ['upright, as the camera was held', 6, ['red', 'red', 'white', 'white']],
  ['upright, held the other way', 8, ['white', 'white', 'red', 'red']],
])('a preview shows the picture %s, and white where nothing is', async (_, orientation, colors) => {
  expect(quartersOf(await hashUpload({ ...picture, orientation }))).toEqual(colors);
});

test('the preview of a picture of one colour is of one colour', async () => {
  const sky = svg.replace('<rect width="40"', '<rect width="80"');
  const hash = await hashUpload({ ...picture, bytes: (await renderAsync(sky)).asPng() });
  const pixels = decodeBlurhash(hash ?? '', 8, 8);
  expect(new Set(pixels?.map(String)).size).toBe(1);
});

test.each([
  ['has too many pixels', { width: 10_000, height: 5_001 }],
  ['breaks off', { bytes: bytes.subarray(0, 60) }],
  ['is of a kind that cannot be drawn', { type: 'heic' }],
])('a picture that %s goes without a preview', async (_, change) => {
  expect(await hashUpload({ ...picture, ...change })).toBeUndefined();
});
