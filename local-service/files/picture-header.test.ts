import { expect, test } from 'vitest';
import { readPictureHeader } from './picture-header';

const segment = (marker: number, ...content: number[]) => [
  ...[0xff, marker, (content.length + 2) >> 8, (content.length + 2) & 255],
  ...content,
];
const frame = (marker: number, size: number) =>
  segment(marker, 8, size >> 8, size & 255, size >> 8, size & 255, 1, 1, 0x11, 0);

test('a JPEG has the size that its frame header tells, not one that a comment makes up', () => {
  // Whoever takes the fill byte for a marker reads "C2 00", a length that leads into the comment.
  const comment = segment(0xfe, ...Array(0xc200 - 16).fill(0), ...frame(0xc0, 10));
  const start = [0xff, 0xd8, ...segment(0xe0), 0xff, ...frame(0xc2, 8000)];
  const header = readPictureHeader(Buffer.from([...start, ...comment]));
  expect(header).toMatchObject({ width: 8000, height: 8000 });
});
