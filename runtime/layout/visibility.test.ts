/*
 * Checks what decides whether an object is drawn: its visibility rule, read from a record of the
 * market fixture, and the devices it names. Two further tests pin the widths that divide the
 * devices and the ids that tell objects in rows apart.
 */
import { beforeEach, expect, it } from 'vitest';
import {
  bind,
  field,
  fromRoute,
  type Market,
  openMarket,
  record,
} from '../bindings/fixtures/market';
import type { Comparator } from '../constants';
import type { Attributes, LayoutNode } from '../types';
import { getDeviceType } from './device-type';
import { getPushId } from './push-id';
import { getVisible } from './visibility';

let market: Market;
beforeEach(() => {
  market = openMarket({ 'market.users': 7 });
});

/**
 * Without a device type the rule tests need no window: getVisible works out the device only for an
 * object with deviceVisibility.
 */
const isVisible = (attributes: Attributes, deviceType?: 'mobile' | 'desktop') =>
  getVisible({ id: 'object', type: 'label', attributes } as LayoutNode, market.context, deviceType);

const rule = (comparator: Comparator, fieldId = 'vendor', bindingType = 'visibility') => ({
  visibility: {
    ...bind('rule', field(record('users', fromRoute), fieldId)),
    bindingType,
    comparator,
  },
});

// Until the record is there a rule hides its object, even "false"; afterwards null counts as
// false. A binding of another kind hides nothing.
it.each<[string, Attributes, boolean[]]>([
  // The record not there yet, then with true and a name, false and an empty name, null
  ['true', rule('true'), [false, true, false, false]],
  ['false', rule('false'), [false, false, true, true]],
  ['!=', rule('!=', 'name'), [false, true, false, false]],
  ['another kind of binding', rule('true', 'vendor', 'setText'), [true, true, true, true]],
  ['no rule', { visibility: null }, [true, true, true, true]],
])('a rule with "%s" follows its record', (_, attributes, expected) => {
  const seen = [isVisible(attributes)];
  for (const values of [
    { vendor: true, name: 'Taco Truck' },
    { vendor: false, name: '' },
    { vendor: null, name: null },
  ]) {
    market.receive('users', [{ id: 7, ...values }]);
    seen.push(isVisible(attributes));
  }
  expect(seen).toEqual(expected);
});

it('shows an object on the devices that it names alone', () => {
  const attributes = { deviceVisibility: { desktop: true } };
  expect(isVisible(attributes, 'desktop')).toBe(true);
  expect(isVisible(attributes, 'mobile')).toBe(false);
});

// Both limits are tested from either side: 768 is the first tablet width and 1025 the first
// desktop one.
it.each([
  [375, 'mobile'],
  [767, 'mobile'],
  [768, 'tablet'],
  [1024, 'tablet'],
  [1025, 'desktop'],
])('counts a window of %i points as a %s', (width, deviceType) => {
  expect(getDeviceType(width)).toBe(deviceType);
});

it('tells the objects of a row from those of the other rows, at any depth', () => {
  expect(getPushId(undefined, 'card')).toBe('card');
  const card = getPushId(undefined, 'card', 5, 'list');
  expect(card).toBe('list - 5 -- card');
  // The last part of the card's id gives way to the title, so both lie in "list - 5"; a row drawn
  // inside the title is added to its whole id.
  const title = getPushId(5, 'title', undefined, card);
  expect(title).toBe('list - 5 -- title');
  expect(getPushId(5, 'tag', 8, title)).toBe('list - 5 -- title - 8 -- tag');
});
