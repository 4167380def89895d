import { expect, it } from 'vitest';
import type { ActionRecord, Source } from '../types';
import { flattenSourceList, getActionSources } from './action-sources';
import { bind, input } from './fixtures/market';

const name = bind('name', input('name'));
const audience = bind('audience', input('audience'));

it.each<[ActionRecord['actionType'], object, [string, unknown][]]>([
  ['deleteObject', {}, [['bindingId', undefined]]],
  [
    'updateObject',
    {
      bindingId: name,
      fields: [
        { fieldId: 'a', source: null },
        { fieldId: 'b', source: '' },
        { fieldId: 'c' },
        { source: 1 },
      ],
    },
    [
      ['bindingId', name],
      ['fields.a', null],
    ],
  ],
  ['createObject', { bindingId: name, fields: [{ fieldId: 'a', source: 0 }] }, [['fields.a', 0]]],
  [
    'authenticate',
    { password: 'p', email: name },
    [
      ['email', name],
      ['password', 'p'],
    ],
  ],
  ['navigate', { params: { vendor: name, nothing: null } }, [['params.vendor', name]]],
  ['callApi', { params: { nothing: null } }, [['params.nothing', null]]],
  ['externalLink', { url: '' }, []],
  ['createAssociation', { object1: name, object2: name }, []],
  [
    'createAssociation',
    { object1: name, object2: audience, fieldId: 'f' },
    [
      ['object1', name],
      ['object2', audience],
      ['fieldId', 'f'],
    ],
  ],
  ['share', {}, [['source', undefined]]],
  ['pushNotification', { audience, screenId: 's' }, []],
  [
    'pushNotification',
    { audience, screenId: 's', body: 'b' },
    [
      ['audience', audience],
      ['title', undefined],
      ['body', 'b'],
      ['screenId', 's'],
    ],
  ],
  ['custom', { source: { a: name } }, [['a', name]]],
  ['logout', {}, []],
])('%s reads from %j', (actionType, options, pairs) => {
  expect(getActionSources({ id: 'a', actionType, options } as ActionRecord)).toStrictEqual(pairs);
});

it('reads the condition first', () => {
  const conditional = bind('is near', name, {
    comparison: 1,
    comparatorOptions: { unit: 'miles', radius: 5 },
  });
  expect(
    getActionSources({ id: 'a', actionType: 'externalLink', options: { conditional, url: 'u' } }),
  ).toStrictEqual([
    ['conditional', conditional],
    ['conditionalComparison', 1],
    ['conditionalComparison2', undefined],
    ['comparatorOptions.unit', 'miles'],
    ['comparatorOptions.radius', 5],
    ['url', 'u'],
  ]);
});

it('opens up texts and formulas', () => {
  const formula: Source = { type: 'formula', formula: ['', name, ['1', audience]] };
  expect(flattenSourceList([['', name, 'x'], formula, null])).toStrictEqual([name, name, audience]);
});
