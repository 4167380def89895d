import { expect, it } from 'vitest';
import { fitPicture } from './BackgroundImage';

const PHONE = { width: 400, height: 800 };

it.each([
  [1000, 500, 'cover', 1600, 800],
  [1000, 500, 'contain', 400, 200],
  [1000, 500, undefined, 400, 200],
  [500, 1000, 'cover', 400, 800],
  [500, 1000, 'contain', 400, 800],
  [0, 0, 'cover', 400, 0],
])('a picture of %i x %i with "%s" is drawn as %i x %i', (width, height, mode, ...drawn) => {
  const size = fitPicture({ width, height }, PHONE, mode);
  expect([size.width, size.height]).toEqual(drawn);
});
