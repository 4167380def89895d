import type { Attributes, Branding } from '../types';
import { brighten, contrastRatio, getRGBA, parseColor, type Rgba } from '../values/color-space';

export const defaultBranding: Branding = {
  primary: '#00A898',
  secondary: '#FFC00E',
  background: '#FFFFFF',
  text: '#424242',
};

/** Lightness, of 100, that the "Light" and "Dark" forms of a branding colour add or take away. */
const SHADE = 18;

/** White reads on a colour from this contrast on. */
const WHITE_TEXT_CONTRAST = 2.5;

const CONTRAST_TOKEN = '@contrast:';
const COLOR_TOKEN = /^@(primary|secondary|text|background)(Light|Dark)?$/;

export const isColorToken = (value: unknown): value is string =>
  typeof value === 'string' && (value.startsWith(CONTRAST_TOKEN) || COLOR_TOKEN.test(value));

/**
 * Resolves a colour token against the branding. "@contrast:" followed by a key gives black or white,
 * whichever reads on the colour that the attributes hold under that key.
 */
export function normalizeColor<T>(
  value: T,
  branding: Branding = defaultBranding,
  attributes: Attributes = {},
  moreAttributes: Attributes = {},
): T | string | undefined {
  if (typeof value !== 'string' || !value.startsWith('@')) return value;

  if (value.startsWith(CONTRAST_TOKEN)) {
    const key = value.slice(CONTRAST_TOKEN.length);
    const background: string | undefined = attributes[key] || moreAttributes[key];
    return contrastWithBackground(normalizeColor(background, branding));
  }

  const [, name, shade] = COLOR_TOKEN.exec(value) ?? [];
  if (!name) return value;
  const color = branding[name as keyof Omit<Branding, 'fonts'>];
  const parsed = shade && parseColor(color);
  return parsed ? getRGBA(brighten(parsed, shade === 'Light' ? SHADE : -SHADE)) : color;
}

export function contrastWithBackground(color: string | null | undefined): string | undefined {
  if (!color) return undefined;
  const parsed = parseColor(color);
  const white = { r: 255, g: 255, b: 255, a: 1 };
  return parsed && contrastRatio(parsed, white) > WHITE_TEXT_CONTRAST ? '#fff' : '#000';
}

/**
 * The token of a picked colour that the branding holds, else the colour itself.
 * Vocabulary that nothing here uses: keep it, but build nothing for it.
 */
export function getBrandingFromHex(
  { hex, rgb }: { hex: string; rgb: Rgba },
  branding: Branding,
): string {
  const name = Object.keys(branding).find((key) => branding[key as keyof Branding] === hex);
  return name ? `@${name}` : getRGBA(rgb);
}
