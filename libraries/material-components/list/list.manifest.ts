/*
 * Builds the declarations of three child groups that lists have in common: a header, a search bar
 * and an empty state. Each function returns a new `child` whose key, such as 'searchBar', is the
 * name under which ListProps holds those settings, with its fields spread in from the helpers of
 * `declare`.
 */
import type { ChildDeclaration } from '../../../runtime/types';
import {
  actions,
  bodyFont,
  booleans,
  child,
  colors,
  headingFont,
  icons,
  images,
  numbers,
  styledText,
  texts,
} from '../../declare';

/**
 * Without an alignment, the style gets no `textAlignment` key at all, since spreading undefined or
 * an empty string adds nothing.
 */
export const listHeader = (fontSize: number, textAlignment?: string): ChildDeclaration =>
  child('listHeader', 'Header', [
    ...booleans('enabled'),
    styledText('header', {
      ...headingFont,
      color: '@text',
      fontSize,
      ...(textAlignment && { textAlignment }),
    }),
  ]);

/**
 * The names must stay those of `SearchBar`: the custom look is picked by key, and a renamed field
 * would leave the simple preset's value in place.
 */
export const searchBar = (): ChildDeclaration =>
  child('searchBar', 'Search Bar', [
    ...booleans('enabled', 'customStyles', 'hasIcon', 'hasBorder'),
    // No colour here: it would win over the bar's own colour of typed text.
    styledText('placeholderText', bodyFont),
    styledText('notFoundText', { ...bodyFont, color: '@text', fontSize: 16 }),
    ...icons('icon'),
    ...colors(
      'iconColor',
      'backgroundColor',
      'borderColor',
      'placeholderTextColor',
      'inputTextColor',
    ),
    ...numbers('borderSize', 'rounding'),
  ]);

export const listEmptyState = (): ChildDeclaration =>
  child('listEmptyState', 'Empty State', [
    ...texts('emptyStateImageStatus', 'textTitleDisplay', 'buttonType'),
    ...images('imageSource'),
    styledText('title', { ...headingFont, color: '@text', fontSize: 20 }),
    styledText('subtitle', { ...bodyFont, color: '@text', fontSize: 16 }),
    styledText('buttonText', { ...bodyFont, fontWeight: '600' }),
    ...icons('buttonIcon'),
    ...colors('buttonPrimaryColor', 'buttonContrastColor'),
    ...numbers('buttonBorderRadius'),
    ...booleans('buttonShadow', 'buttonUpperCase'),
    ...actions('buttonAction'),
  ]);
