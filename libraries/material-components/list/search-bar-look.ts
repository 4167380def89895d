/*
 * Turns the search settings of a list into the look of its search field. `searchBarLook` starts
 * from a preset, or lays the bar's own values over the simple one, and adds the placeholder.
 * `restingBorder` takes its colour from that look, and `focusedBorder` works on the resting border
 * alone.
 */
import type { TextStyles } from '../../../runtime/types';
import { brighten, darken, lightness } from '../../parts/colors';

interface Look {
  backgroundColor: string;
  rounding: number;
  hasIcon: unknown;
  icon: string;
  iconColor: string;
  hasBorder: unknown;
  borderColor: string;
  placeholderTextColor: string;
  inputTextColor?: string;
}

/** The search settings of a list, as its screen gives them. */
export interface SearchBar extends Partial<Look> {
  enabled?: unknown;
  /** "simple", "standard", or "custom" for the bar's own look. */
  customStyles?: string;
  placeholderText?: string;
  notFoundText?: string;
  borderSize?: number;
  styles?: TextStyles<'placeholderText' | 'notFoundText'>;
}

const SIMPLE: Look = {
  backgroundColor: '#F5F5F5',
  rounding: 20,
  hasIcon: false,
  icon: 'search',
  iconColor: '#9e9e9e',
  hasBorder: true,
  borderColor: '#E0E0E0',
  placeholderTextColor: '#757575',
};

const STANDARD: Look = {
  ...SIMPLE,
  backgroundColor: '#FFFFFF',
  rounding: 4,
  hasIcon: true,
  borderColor: '#BDBDBD',
};

export function searchBarLook(bar: SearchBar): Look & { placeholderText: string } {
  return { ...presetOf(bar), placeholderText: bar.placeholderText ?? 'Search...' };
}

function presetOf(bar: SearchBar): Look {
  if (bar.customStyles === 'standard') return STANDARD;
  if (bar.customStyles === 'simple') return SIMPLE;
  // Without a style, the border colour is the one setting that replaces a preset value; a
  // `backgroundColor` has no effect here.
  if (!bar.customStyles) return { ...SIMPLE, borderColor: bar.borderColor ?? SIMPLE.borderColor };
  // Drops keys that are no part of the look, such as `enabled`, and unset values, but keeps
  // `hasIcon: false`. SIMPLE has no `inputTextColor`, so that one is copied separately below.
  const own = Object.entries(bar).filter(([key, value]) => key in SIMPLE && value != null);
  return { ...SIMPLE, inputTextColor: bar.inputTextColor, ...Object.fromEntries(own) };
}

interface Border {
  color: string;
  size: number;
}

/**
 * A size of 0 is kept instead of becoming 1, and `focusedBorder` then leaves it at 0.
 */
export const restingBorder = (bar: SearchBar): Border => ({
  color: searchBarLook(bar).borderColor,
  size: bar.borderSize ?? 1,
});

/** While somebody types, the border stands out from its resting colour and is a point wider. */
export const focusedBorder = ({ color, size }: Border): Border => ({
  color: lightness(color) > 50 ? darken(color) : brighten(color),
  size: size > 0 ? size + 1 : 0,
});
