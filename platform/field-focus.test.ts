// @vitest-environment happy-dom
import { expect, it } from 'vitest';
import { focusInvalidField } from './field-focus';

it('leads to the field to mend that people see, not to one on a covered screen', () => {
  // The inert field comes first, so simply taking the first invalid one would fail the test.
  document.body.innerHTML =
    '<div inert><input aria-invalid="true"></div><input id="here" aria-invalid="true">';
  focusInvalidField();
  expect(document.activeElement?.id).toBe('here');
});
