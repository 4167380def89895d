/*
 * Checks the height and padding that getInputProps derives from a form's input styles.
 */
import { expect, it } from 'vitest';
import type { Attributes } from '../../types';
import { getInputProps } from './field-objects';

// By default 16 * 1.3 + 2 * 10 = 40.8; the tight line has 10 * 1.3 + 0 = 13, though its padding is
// passed on as 10.
it.each<[string, Attributes, boolean, object]>([
  ['one line of text', {}, false, { height: 40.8, padding: 10 }],
  ['a tight line', { fontSize: 10, padding: 0 }, false, { height: 13, padding: 10 }],
  ['several lines', {}, true, { height: 80, padding: 10 }],
])('makes room for %s', (_, inputs, multiline, room) => {
  const form = { id: 'form', type: 'form' as const, attributes: { fieldStyles: { inputs } } };
  const field = { fieldId: 'note', type: 'text' as const, multiline };
  expect(getInputProps(form, field, false).attributes).toMatchObject(room);
});
