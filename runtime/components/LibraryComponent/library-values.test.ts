/*
 * Checks how resolved values are shaped for pictures, files and texts. The cases go through one
 * helper that calls formatLibraryValue with fixed services, so their outcome depends on the value,
 * its binding, the neighbouring attributes and the platform name. The platform is state shared by
 * the module, which is why the picture tests set it first and it is cleared after each test.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { setPlatformName } from '../../../platform/platform-name';
import type { PropType } from '../../types';
import { getScaledSources } from '../../values/uploads';
import { formatLibraryValue } from './library-values';

const images = 'https://img.example';
const services = {
  getImageUploadsBaseURL: () => images,
  getFileUploadsBaseURL: () => 'https://files.example',
  // A number stands for a picture packaged with the app and a string for one on the CDN, so both
  // kinds of answer are covered.
  getAssetURL: (asset: unknown) => (asset === 'logo.png' ? 7 : `https://cdn.example/${asset}`),
  object: { attributes: { width: 300, height: 300 } },
};
const bound = { type: 'binding', id: 'photo' };
const format = (type: PropType, value: unknown, binding?: unknown, values = {}) =>
  formatLibraryValue(value, { name: 'image', type }, binding, { ...services, values });

afterEach(() => setPlatformName(undefined));

describe('pictures', () => {
  // In the frame of 300 by 300 the width is 4 times too large and the height about 2.7 times. The
  // height is therefore the side to ask for, at twice the frame: min(800, 600) gives h=600.
  const photo = { url: 'a.png', filename: 'a.png', width: 1200, height: 800 };

  it.each([
    ['a packaged one as it is', { url: 'logo.png' }, undefined, 7],
    [
      'one of the app from the CDN',
      { url: 'b.png' },
      undefined,
      { uri: 'https://cdn.example/b.png' },
    ],
    [
      'a stored one by the side that fills the frame',
      photo,
      bound,
      { uri: `${images}/a.png?h=600` },
    ],
    ['a moving one whole', { ...photo, filename: 'a.gif' }, bound, { uri: `${images}/a.png` }],
    ['one of unknown size', { url: 'a.png' }, bound, { uri: `${images}/a.png?orient` }],
    ['an address without a scheme', 'x.example/a.png', bound, { uri: 'https://x.example/a.png' }],
    ['an insecure address', ' http://x.example/a.png', bound, { uri: 'https://x.example/a.png' }],
    ['picked content', 'data:image/png;base64,AA', bound, { uri: 'data:image/png;base64,AA' }],
  ])('shows %s', (_, value, binding, shown) => {
    // Other platforms would get a list of scaled sources for a stored picture of known size, not a
    // single address.
    setPlatformName('web');
    const source = format('image', value, binding);
    // A packaged picture comes back as a bare number, which toMatchObject cannot compare.
    if (typeof shown === 'number') expect(source).toBe(shown);
    else expect(source).toMatchObject(shown);
  });

  it('offers phones the stored picture in growing widths', () => {
    setPlatformName('android');
    // The original comes first, then the narrow ones: 32 wide makes 32 × 800 / 1200, about 21
    // high. The empty objects match any source and merely fix the count at ten.
    expect(format('image', photo, bound)).toMatchObject([
      { uri: `${images}/a.png`, width: 1200, height: 800 },
      { uri: `${images}/a.png?w=32`, width: 32, height: 21 },
      ...Array(8).fill({}),
    ]);
    const widths = getScaledSources('x', 100, 100).map(({ width }) => width);
    // Each narrow width is half as large again as the one before. After 72 would come 108, which
    // is more than the original's 100.
    expect(widths).toEqual([100, 32, 48, 72]);
    // A width below zero leaves the original alone.
    expect(getScaledSources('x', -5, 10)).toHaveLength(1);
    expect(getScaledSources('x?orient', 100, 100)[1].uri).toBe('x?orient&w=32');
  });

  const options = { placeholderImageEnabled: true, placeholderImage: 'truck.jpg' };
  // The first binding counts as the property's own. The second does not, so the placeholder is
  // found through the attribute named "image" instead.
  it.each([
    ['its own placeholder', { image: { type: 'imageBinding', options } }],
    ['the placeholder of a bound list image', { image: { ...bound, options } }],
  ])('shows %s for an empty one', (_, values) => {
    expect(format('image', null, values.image, values)).toMatchObject({
      uri: 'https://cdn.example/truck.jpg',
    });
    // A text ignores the placeholder and stays empty.
    expect(format('text', '', undefined, values)).toBe('');
  });
});

// A record without an address gets empty fields instead of the bare base address, which would look
// like a file. A bound string yields nothing but its address.
it.each([
  [
    'a stored file',
    { url: 'menu.pdf', filename: 'Menu', size: 9 },
    bound,
    { uri: 'https://files.example/menu.pdf', filename: 'Menu', size: 9 },
  ],
  ['a record that holds none', {}, bound, { uri: '', filename: '', size: 0 }],
  ['a bound address', 'http://x.example/menu.pdf', bound, { uri: 'https://x.example/menu.pdf' }],
])('shapes %s', (_, value, binding, file) => {
  expect(format('file', value, binding)).toEqual({ value: file });
});

// Null becomes an empty text because the property is bound, while undefined passes through and
// lets a component's default value apply.
it.each([
  ['a price', 4.5, '4.5'],
  ['none of something', 0, '0'],
  ['the average of nothing', null, ''],
  ['nothing yet', undefined, undefined],
])('makes a text of %s', (_, value, text) => {
  expect(format('text', value, bound)).toBe(text);
});
