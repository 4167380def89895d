/*
 * Checks which write autosaveAction derives from a changed property, without drawing a component
 * or sending the write. Each case binds a single property to a source, turns its declaration into
 * a slot and compares the resulting action.
 */
import { expect, it } from 'vitest';
import { currentUser, field, input, record, related, rowOf } from '../../bindings/fixtures/market';
import type { LayoutNode, PropType, Source } from '../../types';
import { autosaveAction } from './input-writers';
import { slotsOf } from './manifest';

const me = record('users', currentUser);
const vendor = record('users', rowOf('vendors'));
const following = related('manyToManyRelation', 'following', 'users', me);
/**
 * The relation hangs on the inner source and the record to add or remove is the value, which
 * become object1 and object2.
 */
const follows: Source = { type: 'autosave', dataType: 'boolean', source: following, value: vendor };

/** What a component stores that shows the source and is set to the value. */
const store = (type: PropType, source: Source, value: unknown) => {
  // The attribute has to be called "input" like the property below, because the slot's path is
  // used to find the binding.
  const object: LayoutNode = {
    id: 'toggle',
    type: 'libraryComponent',
    attributes: { input: { type: 'binding', source } },
  };
  const props = [{ name: 'input', type, role: 'autosaveInput' as const }];
  const [slot] = slotsOf({ displayName: 'Toggle', props });
  return autosaveAction(object, slot, value);
};

it.each([
  ['makes', true, 'createAssociation'],
  ['ends', false, 'deleteAssociation'],
])('%s a membership', (_, isMember, actionType) => {
  expect(store('boolean', follows, isMember)).toMatchObject({
    actionType,
    options: { fieldId: 'following', object1: me, object2: vendor },
  });
});

it('writes a field of the record that shows it, and nothing that is no field', () => {
  // Zero is written like any other number: whether there is a write depends on the binding, not on
  // the value.
  expect(store('number', field(vendor, 'stars'), 0)).toMatchObject({
    actionType: 'updateObject',
    options: { bindingId: vendor, fields: [{ fieldId: 'stars', source: 0 }] },
  });
  expect(store('text', input('name'), 'Taco Bus')).toBeUndefined();
});
