import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { renderAsync } from '@resvg/resvg-js';
import { blurHashOf } from '../files/blurred-preview';
import { DISHES, person, truck } from './illustrations';
import { SAMPLE_VENDORS } from './vendors';

interface Picture {
  drawing: string;
  ground: string;
  width: number;
  height: number;
}

export type Pictures = Record<string, Upload>;

/** What the app stores for an uploaded picture. */
export interface Upload {
  url: string;
  filename: string;
  size: number;
  width: number;
  height: number;
  metadata: { width: number; height: number; blurHash?: string };
}

const GROUNDS = ['#ffe3d3', '#d6eef2', '#fff0c2', '#e4f0d6', '#f6d9e2'];
const TRUCK_COLORS = ['#dd1b4c', '#1e88a8', '#3f8f5b', '#e8772e', '#6d4fa3', '#b98a4e'];

const square = (drawing: string, index: number): Picture => ({
  drawing,
  ground: GROUNDS[index % GROUNDS.length],
  width: 600,
  height: 600,
});

const PICTURES: Record<string, Picture> = {
  'customer-1': square(person('#5d4037', '#dd1b4c'), 2),
  'customer-2': square(person('#263238', '#ffde00'), 1),
  administrator: square(person('#9a6b3f', '#1e88a8'), 3),
};
for (const [index, { dish }] of SAMPLE_VENDORS.entries()) {
  const color = TRUCK_COLORS[index % TRUCK_COLORS.length];
  PICTURES[`truck-${index + 1}`] = square(truck(color, dish), index);
}
for (const [index, [dish, drawing]] of Object.entries(DISHES).entries()) {
  PICTURES[dish] = square(drawing, index);
  PICTURES[`${dish}-wide`] = { ...square(drawing, index + 2), width: 960 };
}

/** A drawing in the middle of a coloured ground. */
function compose({ drawing, ground, width, height }: Picture): string {
  const scale = Math.min(width, height) / 600;
  const move = `translate(${width / 2 - 300 * scale} ${height / 2 - 300 * scale})`;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">
    <rect width="100%" height="100%" fill="${ground}"/>
    <g transform="${move} scale(${scale})">${drawing}</g></svg>`;
}

export async function drawPicture(picture: Picture): Promise<Buffer> {
  const image = await renderAsync(compose(picture), { font: { loadSystemFonts: false } });
  return image.asPng();
}

const drawWithPreview = async (picture: Picture) => ({
  bytes: await drawPicture(picture),
  blurHash: await blurHashOf(compose(picture)),
});

/** Drawing takes seconds, and tests write the sample data anew all the time. */
const drawn = new Map<string, ReturnType<typeof drawWithPreview>>();

/** Draws the sample pictures into the folder of the uploads. */
export async function drawSamplePictures(folder: string): Promise<Pictures> {
  const uploads = Object.entries(PICTURES).map(async ([name, picture]) => {
    const { width, height } = picture;
    const drawing = drawn.get(name) ?? drawWithPreview(picture);
    drawn.set(name, drawing);
    const { bytes, blurHash } = await drawing;
    const url = `sample-${name}.png`;
    await writeFile(join(folder, url), bytes);
    const metadata = { width, height, blurHash };
    return [name, { url, filename: `${name}.png`, size: bytes.length, width, height, metadata }];
  });
  return Object.fromEntries(await Promise.all(uploads));
}
