import type { LayoutNode } from '../../types';

const ASPECT_RATIO = 2 / 3;
const MAX_HEIGHT = 220;

/** How high the picture of a form is, given the width of the form. */
export function determineImagePickerHeight({ attributes }: LayoutNode): number {
  const width: number | undefined = attributes?.width;
  return width ? Math.min(MAX_HEIGHT, Math.round(width * ASPECT_RATIO)) : MAX_HEIGHT;
}
