/** Conversions between the colour texts of the definition and the spaces in which shades are made. */

export interface Rgba {
  r: number;
  g: number;
  b: number;
  a: number;
}

const NAMED_COLORS: Record<string, string> = {
  black: '#000000',
  white: '#ffffff',
  red: '#ff0000',
  green: '#008000',
  blue: '#0000ff',
  gray: '#808080',
  grey: '#808080',
  transparent: '#00000000',
};

/** Reads "#rgb", "#rgba", "#rrggbb", "#rrggbbaa", "rgb(...)" and "rgba(...)"; else nothing. */
export function parseColor(color: string | null | undefined): Rgba | undefined {
  if (typeof color !== 'string') return undefined;
  const text = color.trim().toLowerCase();
  return parseHex(NAMED_COLORS[text] ?? text) ?? parseFunction(text);
}

function parseHex(text: string): Rgba | undefined {
  if (!/^#([\da-f]{3,4}|[\da-f]{6}|[\da-f]{8})$/.test(text)) return undefined;
  const digits = text.length < 6 ? text.slice(1).replace(/./g, '$&$&') : text.slice(1);
  const channel = (index: number) => Number.parseInt(digits.slice(index * 2, index * 2 + 2), 16);
  const a = digits.length === 8 ? Math.round((channel(3) / 255) * 1000) / 1000 : 1;
  return { r: channel(0), g: channel(1), b: channel(2), a };
}

function parseFunction(text: string): Rgba | undefined {
  const numbers = /^rgba?\(([^)]*)\)$/
    .exec(text)?.[1]
    ?.split(/[\s,/]+/)
    .filter(Boolean);
  if (!numbers) return undefined;
  const [r = Number.NaN, g = Number.NaN, b = Number.NaN, a = 1] = numbers.map(Number);
  return [r, g, b, a].every(Number.isFinite) ? { r, g, b, a } : undefined;
}

export const getRGBA = ({ r, g, b, a }: Rgba): string => `rgba(${[r, g, b, a].join(', ')})`;

/** Raises (or, below zero, lowers) the lightness of a colour as the eye sees it. */
export function brighten(color: Rgba, lightness: number): Rgba {
  const [l, a, b] = toLab(color);
  return { ...fromLab([l + lightness, a, b]), a: color.a };
}

/** The contrast ratio of the web's accessibility guidelines, from 1 to 21. */
export function contrastRatio(one: Rgba, other: Rgba): number {
  const [light = 0, dark = 0] = [luminance(one), luminance(other)].sort((a, b) => b - a);
  return (light + 0.05) / (dark + 0.05);
}

const luminance = ({ r, g, b }: Rgba) =>
  0.2126 * toLinear(r) + 0.7152 * toLinear(g) + 0.0722 * toLinear(b);

type Triple = [number, number, number];

/** The D65 white point, against which CIE L*a*b* is measured here. */
const WHITE: Triple = [0.95047, 1, 1.08883];
const EPSILON = 216 / 24389;
const KAPPA = 24389 / 27;

/** How much light a channel of a colour text stands for, from 0 to 1. */
export const toLinear = (channel: number) => {
  const share = channel / 255;
  return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
};

export const fromLinear = (light: number) => {
  const share = light <= 0.0031308 ? 12.92 * light : 1.055 * light ** (1 / 2.4) - 0.055;
  return Math.round(Math.min(1, Math.max(0, share)) * 255);
};

function toLab({ r, g, b }: Rgba): Triple {
  const [lr, lg, lb] = [toLinear(r), toLinear(g), toLinear(b)];
  const curve = (light: number) =>
    light > EPSILON ? Math.cbrt(light) : (KAPPA * light + 16) / 116;
  const x = curve((0.4124564 * lr + 0.3575761 * lg + 0.1804375 * lb) / WHITE[0]);
  const y = curve((0.2126729 * lr + 0.7151522 * lg + 0.072175 * lb) / WHITE[1]);
  const z = curve((0.0193339 * lr + 0.119192 * lg + 0.9503041 * lb) / WHITE[2]);
  return [116 * y - 16, 500 * (x - y), 200 * (y - z)];
}

function fromLab([l, a, b]: Triple): Omit<Rgba, 'a'> {
  const fy = (l + 16) / 116;
  const uncurve = (share: number) =>
    share ** 3 > EPSILON ? share ** 3 : (116 * share - 16) / KAPPA;
  const x = uncurve(fy + a / 500) * WHITE[0];
  const y = uncurve(fy) * WHITE[1];
  const z = uncurve(fy - b / 200) * WHITE[2];
  return {
    r: fromLinear(3.2404542 * x - 1.5371385 * y - 0.4985314 * z),
    g: fromLinear(-0.969266 * x + 1.8760108 * y + 0.041556 * z),
    b: fromLinear(0.0556434 * x - 0.2040259 * y + 1.0572252 * z),
  };
}
