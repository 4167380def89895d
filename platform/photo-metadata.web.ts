/** How the Base64 of every JPEG begins. */
const JPEG_HEAD = '/9j/';

/** The parts of a JPEG, by their marks. Those that tell about the picture stand before it. */
const EXIF_OR_XMP = 0xffe1;
const CAPTIONS = 0xffed;
const COMMENT = 0xfffe;
const PICTURE = 0xffda;

/**
 * Browsers hand over a photo as the camera left it, which also tells where it was taken: whoever sees
 * the picture could find its owner's home. Of all that, only which side is up stays with the picture.
 */
export function withoutMetadata(base64: string): string {
  if (!base64.startsWith(JPEG_HEAD)) return base64;
  const photo = atob(base64);
  let kept = photo.slice(0, 2);
  let position = 2;
  while (position + 4 <= photo.length) {
    const mark = numberAt(photo, position);
    if (mark < 0xff00 || mark === PICTURE) break;
    const end = position + 2 + numberAt(photo, position + 2);
    const part = photo.slice(position, end);
    if (mark === EXIF_OR_XMP) kept += orientationPart(orientationOf(part));
    else if (mark !== CAPTIONS && mark !== COMMENT) kept += part;
    position = end;
  }
  return btoa(kept + photo.slice(position));
}

const numberAt = (bytes: string, position: number): number =>
  bytes.charCodeAt(position) * 256 + bytes.charCodeAt(position + 1);

const EXIF_HEAD = 'Exif\0\0';
const ORIENTATION = 0x112;

/** From 1 to 8; absent when the camera did not say, or in a way that cannot be read. */
function orientationOf(part: string): number | undefined {
  if (!part.startsWith(EXIF_HEAD, 4)) return undefined;
  const bytes = Uint8Array.from(part.slice(4 + EXIF_HEAD.length), (byte) => byte.charCodeAt(0));
  const entries = new DataView(bytes.buffer);
  try {
    const isLittleEndian = entries.getUint16(0) === 0x4949;
    const start = entries.getUint32(4, isLittleEndian);
    const count = entries.getUint16(start, isLittleEndian);
    for (let entry = start + 2; entry < start + 2 + 12 * count; entry += 12) {
      if (entries.getUint16(entry, isLittleEndian) === ORIENTATION) {
        return entries.getUint16(entry + 8, isLittleEndian);
      }
    }
  } catch {
    // The entries lead out of their part.
  }
  return undefined;
}

/** The smallest part that holds an orientation: a list of one entry. */
const orientationPart = (orientation = 1): string =>
  orientation > 1 && orientation <= 8
    ? `\xff\xe1\0\x22${EXIF_HEAD}MM\0*\0\0\0\x08\0\x01\x01\x12\0\x03\0\0\0\x01\0${String.fromCharCode(orientation)}\0\0\0\0\0\0`
    : '';
