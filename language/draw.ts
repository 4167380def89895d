/**
 * Draws vector animations as the animation player reads them: layers of shapes, the uppermost first,
 * whose transforms change from frame to frame.
 */
type Numbers = number | number[];
/** A fixed value, or its values at certain frames. */
type Value = Numbers | { frame: number; value: Numbers }[];

const isMoving = (value: Value): value is { frame: number; value: Numbers }[] =>
  Array.isArray(value) && typeof value[0] === 'object';

const EASED = { i: { x: [0.667], y: [1] }, o: { x: [0.333], y: [0] } };
const EVEN = { i: { x: [1], y: [1] }, o: { x: [0], y: [0] } };

const moving = (value: { frame: number; value: Numbers }[], pace: typeof EVEN) => ({
  a: 1,
  k: value.map(({ frame, value }) => ({ t: frame, s: [value].flat(), ...pace })),
});

const property = (value: Value) => (isMoving(value) ? moving(value, EASED) : { a: 0, k: value });

/** From one value to another, over a span of frames. */
export const from = (start: Numbers, frame: number, end: Numbers, lastFrame: number) => [
  { frame, value: start },
  { frame: lastFrame, value: end },
];

const colorOf = (hex: string) => [
  ...[1, 3, 5].map((index) => Number.parseInt(hex.slice(index, index + 2), 16) / 255),
  1,
];

export type Shape = object;

export const ellipse = (width: number, height = width): Shape => ({
  ty: 'el',
  d: 1,
  p: property([0, 0]),
  s: property([width, height]),
});

export const rectangle = (width: number, height = width, rounding = 0): Shape => ({
  ty: 'rc',
  d: 1,
  p: property([0, 0]),
  s: property([width, height]),
  r: property(rounding),
});

type Point = [x: number, y: number];

/** A path through points, each with the handles of its curve before and after it. */
export const path = (
  points: { at: Point; before?: Point; after?: Point }[],
  isClosed = true,
): Shape => ({
  ty: 'sh',
  ks: {
    a: 0,
    k: {
      c: isClosed,
      v: points.map(({ at }) => at),
      i: points.map(({ before = [0, 0] }) => before),
      o: points.map(({ after = [0, 0] }) => after),
    },
  },
});

/** Leaves only a part of an outline, in percent of its length. */
export const part = (start: number, end: number): Shape => ({
  ty: 'tm',
  s: property(start),
  e: property(end),
  o: property(0),
  m: 1,
});

export const fill = (color: string, opacity = 100): Shape => ({
  ty: 'fl',
  c: property(colorOf(color)),
  o: property(opacity),
  r: 1,
});

export const stroke = (color: string, width: Value, opacity = 100): Shape => ({
  ty: 'st',
  c: property(colorOf(color)),
  o: property(opacity),
  w: property(width),
  lc: 2,
  lj: 2,
});

interface Transform {
  position?: Value;
  scale?: Value;
  opacity?: Value;
}

const transform = ({ position = [0, 0], scale = [100, 100], opacity = 100 }: Transform) => ({
  p: property(position),
  a: property([0, 0]),
  s: property(scale),
  o: property(opacity),
});

export const group = (shapes: Shape[], settings: Transform = {}): Shape => ({
  ty: 'gr',
  it: [...shapes, { ty: 'tr', ...transform(settings), r: property(0) }],
});

interface Layer extends Transform {
  name: string;
  shapes: Shape[];
  /** Turns once around itself in the time of the animation. */
  turns?: boolean;
}

interface Animation {
  name: string;
  version: string;
  size: number;
  framesPerSecond: number;
  frames: number;
  layers: Layer[];
}

export const animation = ({
  name,
  version,
  size,
  framesPerSecond,
  frames,
  layers,
}: Animation): string =>
  JSON.stringify({
    v: version,
    fr: framesPerSecond,
    ip: 0,
    op: frames,
    w: size,
    h: size,
    nm: name,
    ddd: 0,
    assets: [],
    layers: layers.map(({ name, shapes, turns, ...settings }, index) => ({
      ddd: 0,
      ind: index + 1,
      ty: 4,
      nm: name,
      sr: 1,
      ks: {
        ...transform({ position: [size / 2, size / 2], ...settings }),
        r: turns ? moving(from(0, 0, 360, frames), EVEN) : property(0),
      },
      ao: 0,
      shapes: shapes.map((shape) => ('it' in shape ? shape : group([shape]))),
      ip: 0,
      op: frames,
      st: 0,
      bm: 0,
    })),
  });
