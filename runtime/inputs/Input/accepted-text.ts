import { type InputType, inputTypes } from '../../constants';
import type { Attributes } from '../../types';

const NUMBER = /^[+-]?([\d+]*[,.]?\d*|\.\d+)?$/;

/** Whether a text can be on its way to a number. */
export const validateNumberInputValue = (text: string): boolean => NUMBER.test(text);

/** What a field makes of a text that somebody has typed; undefined if it stays as it was. */
export function acceptText(
  typed: string,
  { maxLength, inputType }: Attributes = {},
): string | undefined {
  if (maxLength && typed.length > maxLength) return undefined;
  if (inputType === inputTypes.NUMBER && !validateNumberInputValue(typed)) return undefined;
  return tidy(typed, inputType);
}

/** Phones put a blank after an address that they suggest: nobody would see what is wrong with it. */
function tidy(text: string, inputType?: InputType): string {
  if (inputType === inputTypes.EMAIL) return text.trim();
  return inputType === inputTypes.LOWERCASE ? text.toLowerCase() : text;
}
