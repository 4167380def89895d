/** How high a picture of this width is in the shape that a list gives its pictures. */
export function pictureHeight(shape: string | undefined, width: number): number {
  if (shape === 'portrait') return 1.5 * width;
  if (shape === 'landscape') return Math.round((2 * width) / 3);
  return width;
}
