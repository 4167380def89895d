/*
 * Pins down the measures that cards, avatars and chips get from their size, as plain numbers and
 * without drawing anything. Tables of cases take small, middle and large sizes, so a changed
 * formula shows up even where its ends still fit. Fractions are compared to about two decimals.
 */
import { expect, it } from 'vitest';
import { avatarStyles, captionLimit } from '../AvatarList/avatar-styles';
import { chipStyles } from '../ChipList/chip-styles';
import { cardSizes, tintOf } from '../HorizontalImageList/card-sizes';

/** In the lists that scroll sideways, everything follows from the size of one item. */

it.each([
  [150, { cornerIcon: 15, overlayTitle: 12, textWidth: 130, overlayLimit: 21, barButton: 12 }],
  [
    220,
    { cornerIcon: 23, overlayTitle: 14.4, textWidth: 195.2, overlayLimit: 25.4, barButton: 20 },
  ],
  [325, { cornerIcon: 24, overlayTitle: 18, textWidth: 293, overlayLimit: 32, barButton: 32 }],
])('sizes a picture card of %d points', (size, expected) => {
  // The middle card lies 70/175, or 0.4, of the way from 150 to 325, and most measures go along:
  // overlayTitle is 12 + 0.4 × 6 = 14.4.
  const sizes: object = cardSizes(size, 0, { textPos: 0 }, false);
  for (const [name, value] of Object.entries(expected)) {
    expect(sizes).toHaveProperty(name, expect.closeTo(value));
  }
});

it('shapes a card, and leaves room for an icon beside its texts and for its border', () => {
  const height = (shape: number) => cardSizes(220, shape, {}, false).picture.height;
  // Shape 0 is a square, shape 1 is half as high again, and shape 2 has two thirds of the width as
  // its height.
  expect([0, 1, 2].map(height)).toEqual([220, 330, expect.closeTo(146.67)]);
  const { textWidth, overlayLimit, barInset } = cardSizes(220, 0, { textPos: 1, tr: true }, true);
  expect([textWidth, overlayLimit, barInset]).toEqual(
    [172.2, 22.4, 11.4].map((n) => expect.closeTo(n)),
  );
});

// The colour is kept and its opacity becomes .7: hexadecimal 42 is 66. A number above 255 passes
// unchanged, and the short form with three digits gives no tint.
it.each([
  ['#424242', 'rgba(66, 66, 66, .7)'],
  ['rgba(1, 20,300, 1)', 'rgba(1, 20, 300, .7)'],
  ['#444', undefined],
])('tints the texts with %s', (color, tint) => {
  expect(tintOf(color)).toBe(tint);
});

// Both values grow evenly between 30 and 200 points. At 100, 70/170 of the way, the size is 10 + 6
// × 70/170 = 12.47.
it.each([
  [30, 10, 6],
  [100, 12.47, 14.65],
  [200, 16, 27],
])('gives the caption of a %d-point avatar its size and limit', (imageSize, fontSize, limit) => {
  expect(avatarStyles({ imageSize }, 0, {}).text.fontSize).toBeCloseTo(fontSize);
  expect(captionLimit(imageSize)).toBeCloseTo(limit);
});

// The border is added on both sides: 68 + 2 × 2 = 72. It is taken off the rounding, 30 − 2 = 28,
// but a border of 12 leaves a rounding of 10 as it is.
it.each([
  [{ imageSize: 68, cropMenu: 'center', borderBool: true, borderSize: 2 }, 72, 48, undefined],
  [{ imageSize: 68, imageRounding: 30, borderBool: true, borderSize: 2 }, 72, 68, 28],
  [{ imageSize: 68, imageRounding: 10, borderBool: true, borderSize: 12 }, 92, 68, 10],
])('frames the avatar %o', (frame, side, pictureSide, rounding) => {
  const { background, image } = avatarStyles(frame, 0, {});
  expect([background.width, image.width, image.borderRadius]).toEqual([
    side,
    pictureSide,
    rounding,
  ]);
});

it.each([
  [24, 18, 12, 10],
  [60, 32, 18, 20],
])('sizes a chip of %d points', (chipSize, picture, fontSize, padding) => {
  const plain = chipStyles({ chipSize }, { spacing: 0, hasRightIcon: false });
  const pictured = chipStyles(
    { chipSize },
    { spacing: 0, hasRightIcon: false, pictureRounding: 4 },
  );
  expect(pictured.image?.width).toBe(picture);
  expect([plain.text.fontSize, plain.chip.paddingLeft]).toEqual([fontSize, padding]);
  // Unlike an avatar, a chip grows by the border width once: 24 becomes 26.
  const bordered = { chipSize, border: true, borderWidth: 2 };
  expect(chipStyles(bordered, { spacing: 0, hasRightIcon: true }).background.height).toBe(
    chipSize + 2,
  );
});
