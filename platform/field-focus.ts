/** Phones bring their own keys for going from field to field. */
export function focusNextField(): void {}

export function focusInvalidField(): void {}
