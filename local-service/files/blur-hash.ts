const DIGITS =
  '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz#$%*+,-.:;=?@[]^_{|}~';

/** How many waves of colour the hash keeps, across and down. */
const [COLUMNS, ROWS] = [4, 3];

const base83 = (value: number, length: number): string =>
  length === 0 ? '' : base83(Math.floor(value / 83), length - 1) + DIGITS[value % 83];

const toLight = (channel: number) => {
  const share = channel / 255;
  return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
};

const toChannel = (light: number) =>
  Math.round(255 * (light <= 0.0031308 ? light * 12.92 : 1.055 * light ** (1 / 2.4) - 0.055));

/**
 * Some thirty characters for the first waves of a picture's colours, from which the app draws a blurred
 * preview until the picture has arrived.
 *
 * @param pixels red, green, blue and one more byte for each
 */
export function encodeBlurHash(pixels: Uint8Array, width: number, height: number): string {
  const waves = Array.from({ length: COLUMNS * ROWS }, (_, index) =>
    measureWave(pixels, width, height, index % COLUMNS, Math.floor(index / COLUMNS)),
  );
  const [average, ...others] = waves;
  // Also the strongest wave that darkens has to fit.
  const strongest = Math.max(...others.flat().map(Math.abs));
  const scale = Math.min(82, Math.max(0, Math.ceil(strongest * 166 - 1)));
  const step = (strength: number) => {
    const share = strength / ((scale + 1) / 166);
    return Math.round(Math.sign(share) * Math.sqrt(Math.min(1, Math.abs(share))) * 9 + 9);
  };
  const join = (values: number[], base: number) =>
    values.reduce((sum, value) => sum * base + value, 0);
  return [
    base83(COLUMNS - 1 + (ROWS - 1) * 9, 1),
    base83(scale, 1),
    base83(join(average.map(toChannel), 256), 4),
    ...others.map((wave) => base83(join(wave.map(step), 19), 2)),
  ].join('');
}

/** The strength of one wave in red, green and blue. */
function measureWave(
  pixels: Uint8Array,
  width: number,
  height: number,
  column: number,
  row: number,
): number[] {
  const sums = [0, 0, 0];
  for (let y = 0; y < height; y += 1) {
    for (let x = 0; x < width; x += 1) {
      const share =
        Math.cos((Math.PI * column * (x + 0.5)) / width) *
        Math.cos((Math.PI * row * (y + 0.5)) / height);
      for (const channel of [0, 1, 2]) {
        sums[channel] += share * toLight(pixels[(y * width + x) * 4 + channel]);
      }
    }
  }
  const isAverage = column + row === 0;
  return sums.map((sum) => (sum * (isAverage ? 1 : 2)) / (width * height));
}
