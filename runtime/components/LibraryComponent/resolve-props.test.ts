/*
 * Checks how the attributes of a library component become the values that it is drawn with. Each
 * test hands attributes to resolve, which fills a fresh store with input values and runs
 * solveBindings on one shared manifest. The last two tests pass the outcome on to getAttributes,
 * which adds the styles and the functions that write.
 */
import { expect, it, vi } from 'vitest';
import type { StateContext } from '../../bindings/context';
import { sourceTypes } from '../../constants';
import { initializeStore } from '../../store';
import { changeValue } from '../../store/form-inputs';
import type { AppObject, LayoutNode, LibraryComponentManifest, Source } from '../../types';
import { getAttributes, type Writers } from './component-attributes';
import { solveBindings } from './resolve-props';

/**
 * Both onPress and line refer to items as list items, so their slots are skipped at the top and
 * worked out for each record inside items. The child bar has no list and appears once. Roles stand
 * here both as a string and as an array, which rolesOf flattens alike.
 */
const manifest: LibraryComponentManifest = {
  displayName: 'List',
  props: [
    { name: 'items', type: 'list' },
    { name: 'title', type: 'text', styles: { fontSize: 14 } },
    { name: 'photo', type: 'image' },
    { name: 'key', type: 'text', global: true },
    { name: 'note', type: 'text', role: ['formValue'] },
    { name: 'onPress', type: 'action', role: 'listItem', reference: 'items' },
  ],
  childComponents: [
    {
      name: 'line',
      displayName: 'Line',
      role: 'listItem',
      reference: 'items',
      props: [
        { name: 'text', type: 'text', styles: { fontSize: 14 } },
        { name: 'follow', type: 'boolean', role: 'autosaveInput' },
      ],
    },
    {
      name: 'bar',
      displayName: 'Bar',
      props: [
        { name: 'enabled', type: 'boolean' },
        { name: 'isOpen', type: 'boolean', role: 'autosaveInput' },
        { name: 'search', type: 'text', role: 'formValue', styles: { fontSize: 14 } },
      ],
    },
  ],
};

const app = {
  libraryComponentManifests: { lib: { List: manifest } },
  libraryGlobals: { lib: { List: { key: 'secret' } } },
  datasources: {},
} as unknown as AppObject;

/**
 * The binding's id is the input's own id. It comes back as listId in the _meta of every item,
 * which is why the list test expects 'list' there.
 */
const input = (objectId: string): Source => ({
  type: 'binding',
  id: objectId,
  source: { type: sourceTypes.INPUT, objectId },
});
/**
 * The listObjectId has to match the id of the binding behind items: for that id, the resolver's
 * getBinding answers with the record whose item is being made.
 */
const nameOfRow: Source = {
  type: 'binding',
  source: {
    type: sourceTypes.FIELD,
    fieldId: 'name',
    source: {
      type: sourceTypes.DATA,
      tableId: 'vendors',
      selector: { type: 'LIST_ITEM_SELECTOR', listObjectId: 'list' },
    },
  },
};

const object = (attributes: LayoutNode['attributes']): LayoutNode => ({
  id: 'object',
  type: 'libraryComponent',
  attributes: { libraryName: 'lib', componentName: 'List', ...attributes },
  actionRefs: ['attributes.onPress'],
});

/**
 * No memory is passed on, so every call works out all items anew. The keys of inputs are those of
 * the store: an object's id, or for a form value the object's id and the path, as in
 * 'object.note'.
 */
function resolve(attributes: LayoutNode['attributes'], inputs: Record<string, unknown> = {}) {
  const opening = { id: '1', params: {} };
  const { dispatch, getState } = initializeStore();
  for (const [id, value] of Object.entries(inputs)) dispatch(changeValue(opening, id, value));
  // The state is read only after the inputs have been dispatched, and getOpening returns the very
  // opening they were stored under, as form values are looked up by opening.
  const context = {
    state: getState(),
    getOpening: () => opening,
    getParams: () => ({}),
    getAssetURL: (name: string) => `https://cdn.example/${name}`,
  } as unknown as StateContext;
  return solveBindings(app, object(attributes), context);
}

it('hands over bound 0, false and "", but neither null nor what is missing', () => {
  const title = input('title');
  const values = [0, false, '', null, undefined].map(
    (value) => resolve({ title }, { title: value }).componentProps,
  );
  // The test asks for the key and not the value, because add returns before it writes a missing
  // property: null and undefined leave no key behind at all.
  expect(values.map((props) => 'title' in props)).toEqual([true, true, true, false, false]);
});

it('hands over the placeholder of a picture that is missing', () => {
  const options = { placeholderImageEnabled: true, placeholderImage: 'truck.jpg' };
  // Nothing is stored for 'empty', so the binding yields no picture. A plain property would be
  // dropped here; the placeholder in the raw attribute makes add go on and format it.
  const photo = { type: 'imageBinding', imageType: 'dynamic', binding: input('empty'), options };
  const uri = 'https://cdn.example/truck.jpg';
  expect(resolve({ photo }).componentProps.photo).toMatchObject({ uri });
});

it('takes global properties from the app alone, and keeps children whatever their values', () => {
  const { componentProps } = resolve({ key: 'other', bar: {} });
  expect(componentProps).toMatchObject({ key: 'secret', bar: { enabled: undefined } });
});

it('hands a form value over although its initial value is still empty', () => {
  // For a form value add does not stop at a missing initial value, since what was typed would be
  // lost with it.
  const { componentProps } = resolve({ note: input('empty') }, { 'object.note': 'typed' });
  expect(componentProps.note).toEqual({ value: 'typed', initial: undefined });
});

/**
 * The two ids differ so that the tests can tell them apart: an item takes _meta.id first, so
 * record 1 becomes item 11.
 */
const records = [
  { id: 1, name: 'Taco Bus', _meta: { datasourceId: 'db', tableId: 'vendors', id: 11 } },
  { id: 2, name: 'Kebab Van', _meta: { datasourceId: 'db', tableId: 'vendors', id: 12 } },
];
/**
 * Only text is bound to the record. The literal true of follow is no object, so it is worked out
 * once and shared by all items.
 */
const list = { items: input('list'), line: { text: nameOfRow, follow: true } };

it('makes an item of each record, and tells an empty list from one that is not there yet', () => {
  const { componentProps } = resolve(list, { list: records });
  expect(componentProps.items).toMatchObject([
    { id: 11, line: { text: 'Taco Bus' }, _meta: { record: records[0], listId: 'list' } },
    { id: 12, line: { text: 'Kebab Van' }, _meta: { record: records[1], listId: 'list' } },
  ]);
  expect(resolve(list, { list: [] }).componentProps.items).toEqual([]);
  expect(resolve(list).componentProps).not.toHaveProperty('items');
});

it('keeps the other records on the list when one holds what cannot be shown', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // This name cannot become a string: toString is no function and the inherited valueOf returns
  // the object itself, so JavaScript throws a TypeError. It costs the first item its text, but not
  // its place in the list.
  const broken = { ...records[0], name: { toString: 1 } };
  const bound = { ...list, line: { text: [nameOfRow, '!'] } };
  const { items } = resolve(bound, { list: [broken, records[1]] }).componentProps;
  expect(items).toMatchObject([{ id: 11 }, { id: 12, line: { text: 'Kebab Van!' } }]);
});

/**
 * Each writer is a factory, so its recorded calls count the functions made for the component, not
 * the times that one of them was run.
 */
const createWriters = (): Writers => ({
  handleAction: vi.fn(() => async () => true),
  setAutoSaveOnChange: vi.fn(() => async () => true),
  handleFormValueChange: vi.fn(() => async () => true),
});

it('hands over the look that the screen gives to each text', () => {
  // The sizes 20, 16 and 12 all differ from the manifest's 14, so a default cannot pass for what
  // the screen sets.
  const look = (text: string, fontSize: number) => ({ styles: { [text]: { fontSize } } });
  const attributes = {
    ...list,
    ...look('title', 20),
    bar: look('search', 16),
    line: { ...list.line, ...look('text', 12) },
  };
  const resolved = resolve(attributes, { list: records });
  const node = object(attributes);
  const { styles, bar, items } = getAttributes(app, node, manifest, resolved, createWriters());
  expect([{ styles }, bar, items[0].line]).toMatchObject([
    look('title', 20),
    look('search', 16),
    look('text', 12),
  ]);
});

it('gives each input and each item its own functions, and leaves the resolved values as they are', () => {
  const resolved = resolve(
    {
      ...list,
      onPress: { type: 'actionRef', actionId: 'open' },
      bar: { isOpen: true, search: 'Taco' },
    },
    { list: records },
  );
  // The copy is taken before getAttributes runs. Resolved items can be remembered and handed out
  // again, so functions written into them would turn up in later results.
  const before = structuredClone(resolved);
  const node = object({ ...list, onPress: { type: 'actionRef', actionId: 'open' } });
  const writers = createWriters();
  const { items, bar } = getAttributes(app, node, manifest, resolved, writers);
  const onChange = expect.any(Function);

  expect(bar).toMatchObject({
    isOpen: { value: true, onChange },
    search: { initial: 'Taco', onChange },
  });
  expect(items[1].onPress).toBeTypeOf('function');
  expect(items[1].line.follow).toMatchObject({ value: true, onChange });
  expect(vi.mocked(writers.handleAction).mock.calls.map(([, item]) => item?.id)).toEqual([11, 12]);
  // The second call belongs to the second record, and its objectId is 12 from _meta, not the
  // record's own id 2.
  expect(vi.mocked(writers.setAutoSaveOnChange).mock.calls[1][1]).toEqual({
    objectId: 12,
    datasourceId: 'db',
    tableId: 'vendors',
  });
  expect(resolved).toEqual(before);
});
