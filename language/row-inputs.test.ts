import { expect, it } from 'vitest';
import { run, update } from './actions';
import { defineScreen, type ObjectSource } from './define';
import { formIn } from './forms';
import { select, textInput } from './inputs';
import { list } from './lists';
import { column, label } from './objects';
import { Chain, input, sourcesOf } from './sources';

const data = {
  market: { type: 'vemi-backend' as const, auth: { table: 'users' }, tables: {} },
};
const menus = new Chain({ type: 'data', tableId: 'menus', dataType: 'list' }, data);
const page = (...body: ObjectSource[]) =>
  defineScreen({ screen: { id: 'page', name: 'Page' }, body: column(body) });

const note = textInput({ id: 'note' });
const echo = label([input('note')]);
const save = run(update(menus.row('menus'), { name: input('note') }));

it('reads what was entered in the same row, wherever it is read there', () => {
  const { layout, objects, actions } = page(
    list(
      { id: 'days', records: menus },
      list({ id: 'menus', records: menus, onTap: save }, column([echo, note])),
    ),
  );
  const [days] = layout.body[0].children ?? [];
  const way = [days.id, days.children?.[0].id, objects.find(({ type }) => type === 'input')?.id];
  const readers = JSON.stringify([objects, actions]).match(/"objectId":\[[^\]]*\]/g);
  expect(readers).toEqual([1, 2].map(() => `"objectId":${JSON.stringify(way)}`));
});

it('tells rows of the same form in two lists apart', () => {
  const rowsOf = (id: string) =>
    list({ id, records: menus }, column([note, label([input('note')])]));
  const { layout, objects } = page(rowsOf('open'), rowsOf('done'));
  const read = JSON.stringify(objects).match(/(?<="objectId":\[")\w+/g);
  expect(read).toEqual(layout.body[0].children?.map(({ id }) => id));
});

it('reads the nearest input of a name', () => {
  const inner = list({ id: 'menus', records: menus }, column([note, echo]));
  const { layout, objects } = page(list({ id: 'days', records: menus }, column([note, inner])));
  const [days] = layout.body[0].children ?? [];
  const [field, { id }] = days.children?.[0].children ?? [];
  const read = JSON.stringify(objects).match(/(?<="objectId":)\[[^\]]*\]/g);
  expect(read).toEqual([JSON.stringify([days.id, id, field.id])]);
});

it('reads by its name what was chosen on another screen', () => {
  const search = { id: 'search', name: 'Search' };
  const choice = select({ id: 'menu', options: menus, labelField: 'name' });
  const { objects } = defineScreen({ screen: search, body: choice });
  const shown = page(label([sourcesOf(data).selected('menus', 'menu', search).field('name')]));
  expect(JSON.stringify(shown)).toContain(`"selectObjectId":"${objects[0].id}"`);
});

it.each<[string, ObjectSource[], RegExp]>([
  [
    'what each row has for itself, read elsewhere',
    [list({ id: 'menus', records: menus }, note), echo],
    /"note"/,
  ],
  ['what nobody can enter', [note, label([input('noet')])], /"noet"/],
  [
    'a form in rows',
    [
      list(
        { id: 'menus', records: menus },
        formIn(data)({ reference: 'new', fields: [], submit: 'Save', after: run() }),
      ),
    ],
    /forms/,
  ],
])('refuses %s: it would write over stored values', (_, body, message) => {
  expect(() => page(...body)).toThrow(message);
});
