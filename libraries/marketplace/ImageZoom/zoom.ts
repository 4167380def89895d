export interface Point {
  x: number;
  y: number;
}

export interface Box {
  width: number;
  height: number;
}

/** How a picture lies in its box: enlarged around the middle, then moved. */
export interface Zoom extends Point {
  scale: number;
}

export const FITTED: Zoom = { scale: 1, x: 0, y: 0 };

const clamp = (value: number, limit: number) => Math.min(limit, Math.max(-limit, value));

/** Moves the picture, but never so far that its edge comes into the box. */
export const move = ({ scale, x, y }: Zoom, by: Point, { width, height }: Box): Zoom => ({
  scale,
  x: clamp(x + by.x, (width * (scale - 1)) / 2),
  y: clamp(y + by.y, (height * (scale - 1)) / 2),
});

/** Enlarges the picture so that the point under the finger, measured from the corner, stays there. */
export function enlarge(zoom: Zoom, factor: number, at: Point, box: Box, maxZoom: number): Zoom {
  const scale = Math.min(maxZoom, Math.max(1, zoom.scale * factor));
  const growth = scale / zoom.scale;
  const fromMiddle = { x: at.x - box.width / 2, y: at.y - box.height / 2 };
  const x = fromMiddle.x - (fromMiddle.x - zoom.x) * growth;
  const y = fromMiddle.y - (fromMiddle.y - zoom.y) * growth;
  return move({ scale, x, y }, { x: 0, y: 0 }, box);
}
