import parse from 'color';

function read(color: string | undefined) {
  try {
    return color ? parse(color) : undefined;
  } catch {
    return undefined;
  }
}

/** The colour with its opacity multiplied; what is no colour stays as it is. */
export const fade = (color: string, share: number): string => {
  const parsed = read(color);
  return parsed ? parsed.alpha(parsed.alpha() * share).string() : color;
};

/** The colour with this opacity, whatever its own. */
export const withOpacity = (color: string, opacity: number): string =>
  read(color)?.alpha(opacity).string() ?? color;

export const isInvisible = (color?: string): boolean => read(color)?.alpha() === 0;

/** From 0 to 100. */
export const saturation = (color: string): number => read(color)?.hsl().object().s ?? 0;

/** From 0 to 100. */
export const lightness = (color: string): number => read(color)?.hsl().object().l ?? 0;

/** The step by which the "Light" and "Dark" forms of the branding's colours differ from them. */
const SHADE = 18;

export const brighten = (color: string) => shade(color, SHADE);
export const darken = (color: string) => shade(color, -SHADE);

function shade(color: string, step: number): string {
  const lab = read(color)?.lab();
  return lab ? lab.l(Math.min(100, Math.max(0, lab.l() + step))).string() : color;
}
