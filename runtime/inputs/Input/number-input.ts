const ACCEPTED = /^[+-]?([\d+]*[,.]?\d*|\.\d+)?$/;

/** Whether a text can be on its way to a number. */
export const validateNumberInputValue = (text: string): boolean => ACCEPTED.test(text);
