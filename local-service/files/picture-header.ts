import { imageSize } from 'image-size';
import { refuse } from '../requests';

/** How the pictures begin that every browser shows. A few bytes of other formats keep `imageSize` busy for ever. */
const BEGINNING = /^(\x89PNG\r\n|\xff\xd8|GIF8[79]a|RIFF.{4}WEBPVP8)/s;
/** Enough for what cameras write before the size, and soon searched. */
const LONGEST_HEADER = 4 * 1024 * 1024;

/** What a picture says of itself before its pixels begin. */
export function readPictureHeader(bytes: Buffer) {
  try {
    if (BEGINNING.test(bytes.toString('latin1', 0, 16))) {
      const beginning = bytes.subarray(0, LONGEST_HEADER);
      const header = bytes[0] === 0xff ? headerOfJpeg(beginning) : beginning;
      return {
        ...imageSize(header ?? beginning),
        /** Otherwise whoever draws the picture may find another size, and fill the memory. */
        isSizeCertain: header !== undefined,
      };
    }
  } catch {}
  throw refuse(400, 'This picture cannot be read.');
}

/** `imageSize` never looks for the size in the first segment: this is an empty comment. */
const BEFORE_SEGMENTS = Buffer.from('ffd8fffe0002', 'hex');

const isFrameHeader = (marker: number) => marker >= 0xc0 && marker <= 0xc2;
/** Tables, what programs and cameras note, and comments. */
const mayStandBefore = (marker: number) =>
  [0xc4, 0xdb, 0xdd, 0xfe].includes(marker) || (marker >= 0xe0 && marker <= 0xef);

/**
 * The segments of a JPEG up to the first frame header, which holds the size. The fill bytes that may stand
 * before each are left out: `imageSize` loses its way in them, and takes a comment for the frame header.
 * Undefined when there is anything else between the segments.
 */
function headerOfJpeg(bytes: Buffer): Buffer | undefined {
  // One copy for all: some pictures consist of millions of empty segments.
  const header = Buffer.concat([BEFORE_SEGMENTS], BEFORE_SEGMENTS.length + bytes.length);
  let length = BEFORE_SEGMENTS.length;
  let start = 2;
  while (bytes[start] === 0xff) {
    while (bytes[start + 1] === 0xff) start += 1;
    const marker = bytes[start + 1];
    if (!isFrameHeader(marker) && !mayStandBefore(marker)) return undefined;
    const end = start + 2 + bytes.readUInt16BE(start + 2);
    length += bytes.copy(header, length, start, end);
    if (isFrameHeader(marker)) return header.subarray(0, length);
    start = end;
  }
  return undefined;
}
