// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { bind, field, input, record, rowOf } from '../../bindings/fixtures/market';
import { label, link, openApp, openingOf, screen } from '../../shell/fixtures/open-app';
import { changeValue, getInputsOf } from '../../store/form-inputs';
import type { LayoutNode, LibraryComponentManifest } from '../../types';

// The clock is faked before a test opens its app and given back after it, so what one test
// schedules is not left to run in real time during the next.
beforeEach(() => {
  vi.useFakeTimers();
});
// Restoring the mocks also gives console.error its own implementation back after the test that
// silences it.
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * The component's name doubles as the object's id, so two of the same name on one screen would
 * share an id. The settings are spread last and may replace anything set before them.
 */
const component = (
  componentName: string,
  attributes: LayoutNode['attributes'],
  settings: Partial<LayoutNode> & { libraryComponentManifest?: LibraryComponentManifest } = {},
): LayoutNode => ({
  id: componentName,
  type: 'libraryComponent',
  attributes: { libraryName: 'own', componentName, ...attributes },
  ...settings,
});

const Text = ({ text }: { text?: string }) => <p>{text}</p>;
/**
 * Shared by the whole module, so a test that sets it must also clear it, or Fragile would still
 * throw in a later test.
 */
let isBroken = false;
/**
 * Throws while it is drawn, because an error boundary catches what rendering throws and not what
 * an event handler throws.
 */
const Fragile = () => {
  if (isBroken) throw new Error('broken');
  return <Text text="Mended" />;
};

/**
 * The list is undefined until something is stored for it, and the default covers that first
 * drawing. The press handler is read from each item, not from the component's own properties.
 */
const Rows = ({ items = [] }: { items?: { id: number; onPress(): void }[] }) =>
  items.map(({ id, onPress }) => (
    <button key={id} type="button" onClick={onPress}>
      {id}
    </button>
  ));

interface NoteProps {
  note?: { value?: string; onChange(value: string): void };
}
/**
 * Adds a mark to the value it was last drawn with, so the outcome tells both that a change was
 * made and what it started from: "Open" becomes "Open!".
 */
const Note = ({ note }: NoteProps) => (
  <button type="button" onClick={() => note?.onChange(`${note.value}!`)}>
    {note?.value}
  </button>
);

const textManifest: LibraryComponentManifest = {
  displayName: 'Text',
  props: [{ name: 'text', type: 'text' }],
};

// The vendor screen is opened twice with different parameters, with the map between them. Values
// kept per screen instead of per opening would let the second vendor overwrite the first.
it('shows on each opening of a screen what belongs to it, also while another covers it', async () => {
  const vendorName = bind('name', { type: 'param', paramId: 'vendor', dataType: 'text' });
  const { page, tap, goBack } = await openApp(
    [
      screen('home', link('vendor', { params: { vendor: 'Taco Bus' } })),
      screen(
        'vendor',
        component('Text', { text: vendorName }, { libraryComponentManifest: textManifest }),
        link('map'),
      ),
      screen('map', link('vendor', { params: { vendor: 'Kebab Van' } })),
    ],
    { components: { Text } },
  );
  await tap('to vendor');
  await tap('to map');
  await tap('to vendor');
  expect(page.querySelector('p')?.textContent).toBe('Kebab Van');
  // One step back uncovers the map, not the first vendor screen. The paragraph found now belongs
  // to that vendor screen, which is still in the page underneath.
  await goBack();
  expect(page.querySelector('p')?.textContent).toBe('Taco Bus');
});

it('leaves a component as it is while another screen covers it', async () => {
  const note = component(
    'Text',
    { text: bind('note', input('note')) },
    { libraryComponentManifest: textManifest },
  );
  const { page, store, tap, goBack } = await openApp(
    [screen('home', note, link('map')), screen('map')],
    { components: { Text } },
  );
  // Writes to the home screen's opening whichever screen is on top, which is how the value can
  // change while the map covers it.
  const write = (text: string) =>
    act(async () => {
      store.dispatch(changeValue(openingOf('home'), 'note', text));
    });
  const shown = () => page.querySelector('p')?.textContent;

  await write('Open');
  await tap('to map');
  await write('Closed');
  // The store already holds "Closed" here. The covered component keeps its last drawing and
  // catches up once its screen is uncovered.
  expect(shown()).toBe('Open');
  await goBack();
  expect(shown()).toBe('Closed');
});

// The layout has no height of its own, so the box takes the attribute's 80 when resizeY is true.
// Otherwise its height stays undefined, which leaves the style empty.
it.each([
  ['gives the height of the object to a component that can be resized', true, '0.2', '80px'],
  ['does so in a place of its own, too', true, '0.3', '80px'],
  ['lets any other be as high as it is', false, '0.2', ''],
])('%s', async (_, resizeY, layoutVersion, height) => {
  const libraryComponentManifest = { ...textManifest, resizeY };
  const layout = { top: 0, left: 0, right: 0 };
  const text = component('Text', { height: 80 }, { libraryComponentManifest, layout });
  const home = { ...screen('home', text), layoutVersion };
  const { page } = await openApp([home], { components: { Text } });
  // Text draws a bare paragraph, so the parent element is the box that carries the height.
  expect(page.querySelector('p')?.parentElement?.style.height).toBe(height);
});

it('keeps the failures of components from the rest of the screen', async () => {
  // The failures in this test are expected, and what they log would only clutter the output.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  isBroken = true;
  const manifest = { displayName: 'Fragile', props: [] };
  const { text, tap } = await openApp(
    [
      screen(
        'home',
        label('a'),
        component('Fragile', {}, { libraryComponentManifest: manifest }),
        component('Text', {}),
        component('Unknown', {}),
        label('b'),
      ),
    ],
    { components: { Fragile, Text } },
  );
  // Three outcomes stand between the labels: Fragile throws and gets an error box, Text is
  // registered but has no manifest and is named as missing, and Unknown is not registered and
  // leaves no trace.
  expect(text()).toBe('aError rendering: FragileClick to resetMissing component: own.Textb');
  // Has to come before the tap: the reset draws Fragile again at once, and it would throw once
  // more.
  isBroken = false;
  await tap('Error rendering: FragileClick to reset');
  expect(text()).toBe('aMendedMissing component: own.Textb');
});

it("runs a row's action for the record that was tapped, whatever the list holds by then", async () => {
  // Each record carries its _meta because the target of a row's writers is taken from there,
  // together with the id.
  const vendors = [
    { id: 1, name: 'Taco Bus' },
    { id: 2, name: 'Kebab Van' },
  ].map((vendor) => ({ ...vendor, _meta: { datasourceId: 'market', tableId: 'users' } }));
  // The "listItem" role with its reference to "items" puts onPress on each row instead of on the
  // component. The action then finds its record through rowOf('list').
  const list = component(
    'Rows',
    { items: bind('list', input('list')), onPress: { type: 'actionRef', actionId: 'pick' } },
    {
      actionRefs: ['attributes.onPress'],
      actions: {
        pick: {
          actions: [
            {
              id: '1',
              actionType: 'setInputValue',
              options: { inputId: 'picked', source: field(record('users', rowOf('list')), 'name') },
            },
          ],
        },
      },
      libraryComponentManifest: {
        displayName: 'Rows',
        props: [
          { name: 'items', type: 'list' },
          { name: 'onPress', type: 'action', role: 'listItem', reference: 'items' },
        ],
      },
    },
  );
  const { page, store, settle } = await openApp([screen('home', list)], { components: { Rows } });
  await act(async () => {
    store.dispatch(changeValue(openingOf('home'), 'list', vendors));
  });
  // The tap and the shorter list fall into the same act, before the action has settled. Looking
  // the row up by position afterwards would find "Kebab Van", now first in the list.
  await act(async () => {
    page.querySelector('button')?.click();
    store.dispatch(changeValue(openingOf('home'), 'list', vendors.slice(1)));
  });
  await settle();
  expect(getInputsOf(store.getState(), openingOf('home')).values.picked).toBe('Taco Bus');
});

it('lets a form value follow the stored one until somebody changes it, and drops it at the end', async () => {
  const manifest: LibraryComponentManifest = {
    displayName: 'Note',
    props: [{ name: 'note', type: 'text', role: 'formValue' }],
  };
  const note = component(
    'Note',
    { note: bind('stored', input('stored')) },
    { libraryComponentManifest: manifest },
  );
  const { top, store, tap, goBack } = await openApp(
    [screen('home', link('edit')), screen('edit', note)],
    { components: { Note } },
  );
  await tap('to edit');
  // Form values lie among the inputs of the opening, under the object's id and the property's
  // name. The opening is looked up anew at each call.
  const value = () => getInputsOf(store.getState(), openingOf('edit')).values['Note.note'];
  const storeNote = (text: string) =>
    act(async () => {
      store.dispatch(changeValue(openingOf('edit'), 'stored', text));
    });

  // Two values are stored in a row, since a form value that merely copied the first one would stop
  // at "Closed".
  await storeNote('Closed');
  await storeNote('Open');
  expect(value()).toBe('Open');
  // The search starts at the top screen because the covered home screen is still in the page. From
  // this change on, the stored value no longer replaces the form's.
  await act(async () => top().querySelector('button')?.click());
  await storeNote('Sold out');
  expect(value()).toBe('Open!');

  // Going back ends the opening of the edit screen, and the changed value must go with it.
  await goBack();
  expect(value()).toBeUndefined();
});
