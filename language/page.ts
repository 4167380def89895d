import { backArrow } from './icons';
import { type LabelSettings, label, row, spacer } from './objects';
import type { Piece } from './values';

/** The room that a page leaves at both sides of what it shows: `layout: { ...pageMargin }`. */
export const pageMargin = { marginLeft: 16, marginRight: 16 };

/** The first row of a page that is left by the arrow at its head. */
export const backRow = (arrow = backArrow()) =>
  row([arrow, spacer()], { marginTop: 32, marginLeft: 8 });

/** What the page is called, or whom it is about. */
export const pageTitle = (words: Piece | Piece[], settings: LabelSettings = {}) =>
  label(words, { isHeading: true, fontSize: 20, fontWeight: '700', ...settings });
