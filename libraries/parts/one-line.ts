/** Texts that are drawn on one line lose the line breaks that somebody typed into them. */
export const withoutLineBreaks = (text: unknown): string =>
  text === undefined || text === null ? '' : String(text).replace(/[\r\n]/g, '');
