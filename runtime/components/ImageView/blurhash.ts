import { fromLinear, toLinear } from '../../values/color-space';

/**
 * Blurred previews: a hash of some thirty characters holds the first waves of a picture's colours,
 * from which a small bitmap is drawn.
 */

const DIGITS =
  '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz#$%*+,-.:;=?@[]^_{|}~';

type Color = [number, number, number];

const decode83 = (text: string) =>
  [...text].reduce((value, digit) => value * 83 + DIGITS.indexOf(digit), 0);

const signedSquare = (value: number) => Math.sign(value) * value * value;

/** The pixels of the preview, row by row; nothing for a text that is no such hash. */
export function decodeBlurhash(hash: string, width: number, height: number): Color[] | undefined {
  const size = decode83(hash[0] ?? '');
  const columns = (size % 9) + 1;
  const rows = Math.floor(size / 9) + 1;
  if (
    hash.length !== 4 + 2 * columns * rows ||
    [...hash].some((digit) => !DIGITS.includes(digit))
  ) {
    return undefined;
  }

  const strength = (decode83(hash[1]) + 1) / 166;
  const average = decode83(hash.slice(2, 6));
  const waves: Color[] = [
    [toLinear(average >> 16), toLinear((average >> 8) & 255), toLinear(average & 255)],
  ];
  for (let index = 1; index < columns * rows; index++) {
    const value = decode83(hash.slice(4 + index * 2, 6 + index * 2));
    const part = (digit: number) => signedSquare((digit - 9) / 9) * strength;
    waves.push([
      part(Math.floor(value / 361)),
      part(Math.floor(value / 19) % 19),
      part(value % 19),
    ]);
  }

  const pixels: Color[] = [];
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const light: Color = [0, 0, 0];
      waves.forEach((wave, index) => {
        const share =
          Math.cos((Math.PI * x * (index % columns)) / width) *
          Math.cos((Math.PI * y * Math.floor(index / columns)) / height);
        for (let channel = 0; channel < 3; channel++) light[channel] += wave[channel] * share;
      });
      pixels.push(light.map(fromLinear) as Color);
    }
  }
  return pixels;
}

const HEADER_SIZE = 54;

/** Writes pixels as an uncompressed bitmap, which every platform draws from a data address. */
export function toBitmap(pixels: Color[], width: number, height: number): Uint8Array {
  const rowSize = Math.ceil((width * 3) / 4) * 4;
  const bytes = new Uint8Array(HEADER_SIZE + rowSize * height);
  const view = new DataView(bytes.buffer);
  view.setUint16(0, 0x424d);
  view.setUint32(2, bytes.length, true);
  view.setUint32(10, HEADER_SIZE, true);
  view.setUint32(14, 40, true);
  view.setInt32(18, width, true);
  view.setInt32(22, -height, true);
  view.setUint16(26, 1, true);
  view.setUint16(28, 24, true);
  pixels.forEach(([r, g, b], index) => {
    const offset = HEADER_SIZE + Math.floor(index / width) * rowSize + (index % width) * 3;
    bytes.set([b, g, r], offset);
  });
  return bytes;
}
