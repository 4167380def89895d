import { expect, test } from 'vitest';
import { DATASOURCE, FIELDS, TABLES } from './data-ids';
import { datasources } from './data-model';

const OTHER_SIDE = {
  belongsTo: 'hasMany',
  hasMany: 'belongsTo',
  manyToMany: 'manyToManyReverse',
  manyToManyReverse: 'manyToMany',
};

test('every relation has its other side under the same field id in the other table', () => {
  const { tables } = datasources[DATASOURCE];
  const withoutOtherSide: string[] = [];
  for (const table of Object.values(tables)) {
    for (const [fieldId, { type }] of Object.entries(table.fields)) {
      if (typeof type === 'string') continue;
      const otherSide = tables[type.tableId].fields[fieldId].type;
      const pairs =
        typeof otherSide === 'object' &&
        otherSide.type === OTHER_SIDE[type.type] &&
        otherSide.tableId === table.tableId;
      if (!pairs) withoutOtherSide.push(`${table.name}: ${fieldId}`);
    }
  }
  expect(withoutOtherSide).toEqual([
    `Users: ${FIELDS.users.following}`,
    `Users: ${FIELDS.users.followers}`,
  ]);
});

test('every named field exists in its table', () => {
  const { tables } = datasources[DATASOURCE];
  for (const [name, fields] of Object.entries(FIELDS)) {
    const table = tables[TABLES[name as keyof typeof TABLES]];
    expect(Object.keys(table.fields).sort()).toEqual(Object.values(fields).sort());
  }
});
