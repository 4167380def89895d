// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DEBOUNCE_TIME } from '../../constants';
import { link, openApp, openingOf, screen } from '../../shell/fixtures/open-app';
import { changeValue, getRawValue, isSecret } from '../../store/form-inputs';
import type { Attributes, LayoutNode } from '../../types';
import { pass, typeInto } from '../fixtures/type-into';
import { acceptText, validateNumberInputValue } from './accepted-text';
import { doesBindingContainRandomFormula } from './random-default';

// The clock stands still unless a test moves it, so the pause in typing can be checked to the
// millisecond.
beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

const field = (attributes: Attributes = {}): LayoutNode => ({
  id: 'field',
  type: 'input',
  attributes,
});

/**
 * Four screens in a row, so that two can lie above the one with the field. `input` is looked up
 * anew at each call, because a visit may draw another element; `stored` reads what belongs to the
 * opening of `edit`.
 */
async function openField(attributes?: Attributes) {
  const app = await openApp([
    screen('home', link('edit')),
    screen('edit', field(attributes), link('next')),
    screen('next', link('last')),
    screen('last'),
  ]);
  await app.tap('to edit');
  return {
    ...app,
    input: () => app.top().querySelector('input') as HTMLInputElement,
    stored: () => getRawValue(app.store.getState(), openingOf('edit'), 'field'),
  };
}

// One millisecond before DEBOUNCE_TIME nothing is stored yet; the last one brings it.
it('stores what is typed when the typing pauses, or the field is left', async () => {
  const { input, stored } = await openField();
  await typeInto(input(), 'Taco');
  expect(input().value).toBe('Taco');
  await pass(DEBOUNCE_TIME - 1);
  expect(stored()).toBeUndefined();
  await pass(1);
  expect(stored()).toBe('Taco');

  await typeInto(input(), 'Tacos');
  // Leaving the field stores at once: the clock is not moved here. React hears a blur through the
  // bubbling `focusout`.
  await act(async () => input().dispatchEvent(new FocusEvent('focusout', { bubbles: true })));
  expect(stored()).toBe('Tacos');
});

// Going back before the pause is over drops the text, and the next visit starts empty.
it('forgets what was typed and not sent', async () => {
  const { input, stored, goBack, tap } = await openField();
  await typeInto(input(), 'Taco');
  await goBack();
  expect(stored()).toBeUndefined();
  await tap('to edit');
  expect(input().value).toBe('');
});

// The columns are the test's name, the attributes, a first text, the text typed over it, and what
// must then be both shown and stored. "Taco truck" has ten characters where five are allowed: it
// is not cut to fit, the earlier "Taco" stays.
it.each<[string, Attributes, string, string, string]>([
  ['a text that is too long is refused whole', { maxLength: 5 }, 'Taco', 'Taco truck', 'Taco'],
  ['numbers stay numbers', { inputType: 'number' }, '1+2', '1+2x', '1+2'],
  ['lower case', { inputType: 'lowercase' }, '', 'AbC', 'abc'],
])('%s', async (_, attributes, before, typed, shown) => {
  const { input, stored } = await openField(attributes);
  await typeInto(input(), before);
  await typeInto(input(), typed);
  await pass(DEBOUNCE_TIME);
  expect([input().value, stored()]).toEqual([shown, shown]);
});

it('takes away the blank that phones put after an address', () => {
  // Browsers take it away themselves, from what is typed.
  expect(acceptText('ada@plates.example ', { inputType: 'email' })).toBe('ada@plates.example');
});

// Values also reach the field from the store: the number 42 is shown as "42", and undefined
// empties it. "Taco" is typed without waiting for the pause, and must still be there after two
// screens have lain above.
it('shows what will be sent, also after other screens lay above', async () => {
  const { input, stored, store, tap, goBack } = await openField();
  const write = (value: unknown) =>
    act(async () => void store.dispatch(changeValue(openingOf('edit'), 'field', value)));
  await write(42);
  expect(input().value).toBe('42');
  await typeInto(input(), 'Taco');
  await tap('to next');
  await tap('to last');
  await goBack(2);
  expect([input().value, stored()]).toEqual(['Taco', 'Taco']);
  await write(undefined);
  expect(input().value).toBe('');
});

it('takes the focus at each visit, if it is to', async () => {
  const { input, tap, goBack } = await openField({ autoFocus: true });
  expect(document.activeElement).toBe(input());
  // Without this the second check could pass on focus left over from the first visit.
  input().blur();
  await tap('to next');
  await goBack();
  expect(document.activeElement).toBe(input());
});

// Drawing the field is enough to mark its id as secret; nothing has to be typed.
it('keeps passwords out of what is stored on the device', async () => {
  await openField({ inputType: 'password' });
  expect(isSecret('field')).toBe(true);
});

// The default is bound to the input `name`, so a change there replaces even what was typed. The
// random formula sits inside a list and inside a sum, so the search has to go down through both.
it('takes another default, but not another random number', async () => {
  const defaultValue = { type: 'binding', source: { type: 'input', objectId: 'name' } };
  const { input, store } = await openField({ defaultValue });
  await typeInto(input(), 'typed');
  await act(async () => void store.dispatch(changeValue(openingOf('edit'), 'name', 'Ada')));
  expect(input().value).toBe('Ada');

  const random = { type: 'formula', parsedFormula: ['sum', 1, ['random', 0, 9]] };
  expect(doesBindingContainRandomFormula(['No. ', random])).toBe(true);
  expect(doesBindingContainRandomFormula(['No. ', defaultValue])).toBe(false);
});

// Unfinished entries such as "", "+" and "." count as accepted, or nobody could type on from them.
// A comma may serve as the decimal sign, as in "1,5", but "1,000.5" with two separators is
// refused.
it.each([
  ['numbers', ['', '1', '-1', '1.5', '1,5', '.5', '-.5', '+', '.', '1+2'], true],
  ['other texts', ['1.2.3', '1,000.5', '1e5', 'abc', ' 1', '5-'], false],
])('tells numbers from other texts: %s', (_, texts, isAccepted) => {
  // Comparing the texts that are left, not a count, makes a failure name the text that was
  // misjudged.
  expect(texts.filter(validateNumberInputValue)).toEqual(isAccepted ? texts : []);
});
