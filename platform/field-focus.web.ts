const FIELDS = 'input, select, textarea, button, [tabindex]';

/** Does what the Tab key does. */
export function focusNextField(): void {
  const current = document.activeElement as HTMLElement;
  const fields = [...document.querySelectorAll<HTMLElement>(FIELDS)].filter(
    (field) => field === current || isReachable(field),
  );
  fields[fields.indexOf(current) + 1]?.focus();
}

/** A covered screen keeps its fields, but nobody gets there. */
const isReachable = (field: HTMLElement) =>
  field.tabIndex >= 0 &&
  !field.hasAttribute('disabled') &&
  !field.closest('[inert]') &&
  field.getClientRects().length > 0;

/** Leads to the first field that has to be mended, scrolling there if need be. */
export function focusInvalidField(): void {
  const fields = document.querySelectorAll<HTMLElement>('[aria-invalid="true"]');
  [...fields].find(isReachable)?.focus();
}
