/*
 * Checks the address chosen for an image object, the order of stored densities, the query sent to
 * the image CDN and the decoding of a blurred preview. The cases go through two small helpers: one
 * calls getSource without bound data, the other cuts the query out of a sized address. The CDN
 * domain and the platform name are set outside the functions under test, so they are set up before
 * each CDN case.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { applyImgixParameters, setImageCDNDomain } from '../../../platform/image-cdn';
import { setPlatformName } from '../../../platform/platform-name';
import type { Attributes, Services } from '../../types';
import { decodeBlurhash } from './blurhash';
import { densitiesByFitness, getSource, type ResolvedImage } from './image-source';

const services = {
  getAssetURL: (name) => `https://cdn.example/${name}`,
  getImageUploadsBaseURL: () => 'https://img.example',
} as Services;
/**
 * With undefined as binding data there is no width or height, so getSource gives a single source
 * and not a scaled list.
 */
const show = (attributes: Attributes, resolved?: ResolvedImage) =>
  getSource({ id: 'o', type: 'image', attributes }, resolved, undefined, services);

describe('an image object shows', () => {
  const options = { placeholderImageEnabled: true, placeholderImage: 'face.jpg' };
  it.each([
    [
      'its uploaded picture',
      { imageType: 'uploaded', filename1x: { url: 'a.png' } },
      undefined,
      'https://cdn.example/a.png',
    ],
    [
      'the placeholder of an empty photo',
      { imageType: 'dynamic', imageBinding: { options } },
      undefined,
      'https://cdn.example/face.jpg',
    ],
    [
      'a bound address, asked for securely',
      { imageType: 'dynamic', imageBinding: {} },
      { uri: 'http://x.example/a.png' },
      'https://x.example/a.png',
    ],
    [
      'a fixed address as it is written',
      { imageType: 'url', imageURL: 'http://x.example/a.png' },
      undefined,
      'http://x.example/a.png',
    ],
  ])('%s', (_, attributes, resolved, uri) => {
    // Only the uri is compared: all but the fixed address also carry a cache setting.
    expect(show(attributes, resolved)).toMatchObject({ uri });
  });

  it('nothing for an empty photo without a placeholder', () => {
    // Options without a usable placeholder let getURL go on to the packaged picture; as no
    // filename is given, the result is undefined.
    const imageBinding = { options: { ...options, placeholderImageEnabled: false } };
    expect(show({ imageType: 'dynamic', imageBinding })).toBeUndefined();
  });

  it('the stored density that fits the device best', () => {
    // For a device of 2, density 2 comes first, then 3 because it is above, then 1. For 4 nothing
    // reaches the device, so the nearest lower one, 3, leads.
    expect([1, 2, 3, 4].map(densitiesByFitness)).toEqual([
      [1, 2, 3],
      [2, 3, 1],
      [3, 2, 1],
      [3, 2, 1],
    ]);
  });
});

describe('the image CDN', () => {
  beforeEach(() => {
    setImageCDNDomain('cdn.example');
    setPlatformName('android');
  });
  // Takes the platform name back, so that it does not leak into the tests that follow.
  afterEach(() => setPlatformName(undefined));

  // An address without a question mark gives undefined, which is how the case of a picture
  // elsewhere shows that nothing was added.
  const query = (address: string, width: number, height: number) =>
    String(applyImgixParameters(address, { width, height })).split('?')[1];

  // At 96 by 97 the height is longer, so h=97 is sent and the address's own parameter stays at the
  // end. A w=32 in the address wins over the measured 96.
  it.each([
    [
      'the longer side',
      'https://cdn.example/a.png?orient',
      96,
      97,
      'h=97&dpr=2&auto=compress&orient',
    ],
    [
      'a width that the address names',
      'https://cdn.example/a.png?w=32',
      96,
      40,
      'w=32&dpr=2&auto=compress',
    ],
    ['nothing of pictures elsewhere', 'https://x.example/a.png', 96, 40, undefined],
  ])('is asked for %s', (_, address, width, height, expected) => {
    expect(query(address, width, height)).toBe(expected);
  });

  it('is not asked before the size is known', () => {
    // LoadingPicture passes this null on to Picture until the first layout.
    expect(applyImgixParameters('https://cdn.example/a.png', undefined)).toBeNull();
  });
});

it('decodes a blurred preview, and nothing else', () => {
  // Six characters are the length for one column and one row, 4 + 2 * 1 * 1: there is only an
  // average colour, so both pixels come out alike.
  const oneColor = '00PSYt';
  expect(decodeBlurhash(oneColor, 2, 1)).toEqual([
    [0xdd, 0x1b, 0x4c],
    [0xdd, 0x1b, 0x4c],
  ]);
  // Seven characters can never equal 4 plus an even number, and a space is not among the digits.
  expect(decodeBlurhash('no hash', 2, 1)).toBeUndefined();
});
