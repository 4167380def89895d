/** For words that step back behind the text: what explains, small print, what a field asks for. */
export const DARK_GREY = 'rgba(66, 66, 66, 1)';
export const GREY = 'rgba(117, 117, 117, 1)';
export const LIGHT_GREY = 'rgba(158, 158, 158, 1)';
