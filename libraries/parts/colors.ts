import {
  brighten as addLightness,
  getRGBA,
  parseColor,
  type Rgba,
} from '../../runtime/values/color-space';

/** The colour with its opacity multiplied; what is no colour stays as it is. */
export const fade = (color: string, share: number): string =>
  change(color, (parsed) => ({ ...parsed, a: parsed.a * share }));

/** The colour with this opacity, whatever its own. */
export const withOpacity = (color: string, opacity: number): string =>
  change(color, (parsed) => ({ ...parsed, a: opacity }));

export const isInvisible = (color?: string): boolean => parseColor(color)?.a === 0;

/** The step by which the "Light" and "Dark" forms of the branding's colours differ from them. */
const SHADE = 18;

export const brighten = (color: string) => change(color, (parsed) => addLightness(parsed, SHADE));
export const darken = (color: string) => change(color, (parsed) => addLightness(parsed, -SHADE));

function change(color: string, turn: (parsed: Rgba) => Rgba): string {
  const parsed = parseColor(color);
  return parsed ? getRGBA(turn(parsed)) : color;
}

/** From 0 to 100. */
export function lightness(color: string): number {
  const { least, most } = channelsOf(color);
  return (50 * (least + most)) / 255;
}

/** From 0 to 100. */
export function saturation(color: string): number {
  const { least, most } = channelsOf(color);
  const room = 255 - Math.abs(least + most - 255);
  return room === 0 ? 0 : (100 * (most - least)) / room;
}

function channelsOf(color: string) {
  const { r, g, b } = parseColor(color) ?? { r: 0, g: 0, b: 0 };
  return { least: Math.min(r, g, b), most: Math.max(r, g, b) };
}
