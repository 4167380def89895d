import type { ObjectSource } from './define';
import { backArrow } from './icons';
import { type LabelSettings, label, row, spacer } from './objects';
import type { Piece } from './values';

/** All distances refer to a page of this width. */
const PAGE_WIDTH = 375;

/** The margins of what stands in the middle of the page, so wide: `layout: { ...pageSpan(322) }`. */
export const pageSpan = (width: number) => ({
  marginLeft: (PAGE_WIDTH - width) / 2,
  marginRight: (PAGE_WIDTH - width) / 2,
});

export const USUAL_WIDTH = 343;

/** The room that a page leaves at both sides of what it shows: `layout: { ...pageMargin }`. */
export const pageMargin = pageSpan(USUAL_WIDTH);

/** Where a page without a bar begins: `row([...], pageHead)`. */
export const pageHead = { marginTop: 34, ...pageMargin };

/** The first row of a page that is left by the arrow at its head. */
export const backRow = (arrow = backArrow(), beside: ObjectSource[] = [spacer()]) =>
  row([arrow, ...beside], { marginTop: 32, marginLeft: 8, marginRight: 8 });

/** What the page is called, or whom it is about. */
export const pageTitle = (words: Piece | Piece[], settings: LabelSettings = {}) =>
  label(words, { isHeading: true, fontSize: 20, fontWeight: '700', ...settings });
