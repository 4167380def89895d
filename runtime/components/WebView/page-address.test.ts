import { expect, it } from 'vitest';
import type { FormBinding } from '../../types';
import { getPageAddress } from './page-address';

const bound = { bindingType: 'setUri', source: 'new' } as FormBinding;
const rule = { bindingType: 'visibility', source: 'new' } as FormBinding;

it.each<[string, FormBinding | undefined, unknown, string | undefined, string]>([
  ['one that people type', undefined, undefined, 'plates.test/a b', 'https://plates.test/a%20b'],
  ['one that a record holds', bound, 'http://plates.test/a+b', 'x', 'http://plates.test/a+b'],
  ['one of another app', bound, 'tel:+1 316', undefined, 'tel:+1 316'],
  ['none in the record', bound, undefined, 'plates.test', ''],
  ['its own beside a rule', rule, true, 'plates.test', 'https://plates.test'],
  ['none', undefined, undefined, undefined, ''],
  ['a script', undefined, undefined, 'javascript:alert(1)', ''],
  ['a disguised script', bound, ' Java\nScript:alert(1)', undefined, ''],
])('the address of a web view: %s', (_, dataBinding, bindingData, uri, address) => {
  expect(getPageAddress({ dataBinding }, bindingData, uri)).toBe(address);
});
