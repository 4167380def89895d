import { setTimeout as wait } from 'node:timers/promises';
import { renderAsync } from '@resvg/resvg-js';
import { encodeBlurHash } from './blur-hash';

/** In pixels. The hash keeps a few waves of colour only. */
const WIDTH = 32;

/** The hash of a drawing; undefined when nothing of it can be drawn. */
export async function blurHashOf(svg: string): Promise<string | undefined> {
  const { pixels, width, height } = await renderAsync(svg, {
    fitTo: { mode: 'width', value: WIDTH },
    font: { loadSystemFonts: false },
  });
  if (pixels.every((value) => value === 0)) return undefined;
  // Where a picture is transparent, the white page shows.
  const onWhite = pixels.map((value, index) => value + 255 - pixels[index | 3]);
  return encodeBlurHash(onWhite, width, height);
}

interface UploadedPicture {
  bytes: Buffer;
  /** As its first bytes tell, whatever its name says. */
  type?: string;
  width: number;
  height: number;
  /** How the camera was held, as photos note it. */
  orientation?: number;
}

/** Each takes four bytes as soon as the picture is drawn. */
const MOST_PIXELS = 50_000_000;
/** In milliseconds. An upload waits no longer for something that it can do without. */
const LONGEST_WAIT = 1000;

const DEGREES: Record<number, number> = { 3: 180, 6: 90, 8: 270 };

/** Pictures are drawn one after another: many at once would fill the memory. */
let latest: Promise<unknown> = Promise.resolve();

/** The hash of an uploaded picture, unless that takes too much. */
export async function hashUpload(picture: UploadedPicture): Promise<string | undefined> {
  if (picture.width * picture.height > MOST_PIXELS) return undefined;
  let isLate = false;
  const hash = latest.then(() => (isLate ? undefined : blurHashOf(embed(picture))));
  latest = hash.catch(() => {});
  const giveUp = wait(LONGEST_WAIT, undefined, { ref: false }).then(() => {
    isLate = true;
  });
  return Promise.race([hash, giveUp]).then(
    (found) => found ?? undefined,
    () => undefined,
  );
}

const embed = ({ bytes, type, orientation = 1 }: UploadedPicture) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${WIDTH}">
    <image width="${WIDTH}" height="${WIDTH}" preserveAspectRatio="none"
      transform="rotate(${DEGREES[orientation] ?? 0} ${WIDTH / 2} ${WIDTH / 2})"
      href="data:image/${type};base64,${bytes.toString('base64')}"/></svg>`;
