import { nameInWeight } from '../../platform/font-weight';
import { platformName } from '../../platform/platform-name';
import type { Branding, BrandingFont } from '../types';

type Weight = string | number | null | undefined;

/** Stands in for the weights of a family that does not list its own. */
const defaultFontWeightOptions = ['300', '400', '500', '600', '700', '800', '900'];

const platformDefaultFamily = () => (platformName() === 'ios' ? 'System' : 'inherit');

/** The name under which the toolkit knows a family, given a token or a family's name. */
export function normalizeFontFamily(
  family: string | null | undefined,
  branding: Partial<Branding> = {},
  { fontWeight }: { fontWeight?: Weight } = {},
): string {
  if (!family || branding.fonts === null) return platformDefaultFamily();

  const name = family === 'system' ? '@body' : family;
  const weight = fontWeight ? translateFontWeight(fontWeight, name, branding) : undefined;
  const isToken = name === '@body' || name === '@heading';
  const resolved = isToken ? brandingFont(name.slice(1), branding)?.family : name;

  if (platformName() === 'android' && resolved && (isToken || resolved !== 'default')) {
    const isDefault = ['default', 'system'].includes(resolved.toLowerCase());
    return nameInWeight(isDefault ? 'Noto Sans' : resolved, weight);
  }
  return resolved && resolved !== 'default' ? resolved : platformDefaultFamily();
}

/** The weight that a family really has, nearest to the wanted one. */
export function translateFontWeight(
  fontWeight: Weight,
  family: string | null | undefined,
  branding: Partial<Branding> = {},
): string {
  const weight = normalizeFontWeight(fontWeight);
  const key = brandingFontKey(family, branding);
  if (!key || weight === '400') return weight;

  const variants = brandingFont(key, branding)?.variants?.map(normalizeFontWeight);
  const options = variants ?? defaultFontWeightOptions;
  return options.includes(weight) ? weight : approximateFontWeight(weight, options);
}

function normalizeFontWeight(weight: unknown): string {
  if (!weight || typeof weight === 'object') return '400';
  const text = String(weight).toLowerCase();
  return text === 'regular' || text === 'normal' ? '400' : text;
}

/** The nearest of the weights; the first of two that are equally near. */
function approximateFontWeight(weight: string, options: string[] = []): string {
  if (!weight || weight === '400') return '400';
  const target = Number.parseInt(weight, 10);
  const numbers = options.map((option) => Number.parseInt(normalizeFontWeight(option), 10));
  if (Number.isNaN(target) || numbers.length === 0 || numbers.some(Number.isNaN)) return '400';

  const nearest = numbers.reduce((best, number) =>
    Math.abs(number - target) < Math.abs(best - target) ? number : best,
  );
  return nearest ? String(nearest) : '400';
}

export function handleFontSize(size: number | string): number {
  return typeof size === 'string' ? Number.parseInt(size, 10) : size;
}

/** "@body" names its branding font; any other family is looked for among them. */
function brandingFontKey(
  family: string | null | undefined,
  { fonts }: Partial<Branding>,
): string | undefined {
  if (!family) return undefined;
  if (family.startsWith('@')) return family.slice(1);
  return Object.entries(fonts ?? {}).find(([, font]) => font?.family === family)?.[0];
}

function brandingFont(key: string, { fonts }: Partial<Branding>): BrandingFont | undefined {
  return fonts?.[key as 'body' | 'heading'];
}
