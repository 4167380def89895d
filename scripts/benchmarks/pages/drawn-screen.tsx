// First of all: React looks for its observer as it loads.
import './redraws';
import type { ReactNode } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { ScrollView, Text, View, type ViewStyle } from 'react-native';
import { Provider, useSelector } from 'react-redux';
import type { Store } from 'redux';
import { libraryComponentManifests } from '../../../libraries/manifests';
import { SimpleList } from '../../../libraries/material-components/SimpleList/SimpleList';
import { initTracing } from '../../../platform/tracing';
import {
  bind,
  field,
  input,
  list,
  openMarket,
  record,
  rowOf,
} from '../../../runtime/bindings/fixtures/market';
import { ServicesProvider } from '../../../runtime/context/services';
import { Screen } from '../../../runtime/shell/screen/Screen';
import { getCollection } from '../../../runtime/store/data';
import { changeValue, getInputsOf } from '../../../runtime/store/form-inputs';
import type { AppObject, LayoutNode, RootState, Services } from '../../../runtime/types';

import { watchRedraws } from './redraws';

/**
 * The page of first-draw.ts: one screen of 60 objects and a list of 500 records, once as the runtime
 * draws it from its definition, and once as somebody would write it by hand.
 */

const MATERIAL = '@pelbrinapp/material-components';
const ROWS = 20;
const colors = { primary: '#dd1b4c', secondary: '#ffde00', text: '#212121', background: '#fff' };
const cell: ViewStyle = { flex: 1, marginTop: 4 };

initTracing(undefined);
const market = openMarket();
const opening = { id: 'market', params: {} };
market.receive(
  'users',
  Array.from({ length: 500 }, (_, index) => ({ id: index + 1, name: `Truck ${index}` })),
  'vendors',
);

let ids = 0;
const node = (type: LayoutNode['type'], settings: Partial<LayoutNode>): LayoutNode => {
  ids += 1;
  return { id: `object-${ids}`, type, ...settings };
};
const label = (text: unknown) =>
  node('label', {
    layout: { flex: 1, marginTop: 4 },
    attributes: { text, fontSize: 16, color: '@text' },
  });

/** Half of the texts are bound, as on a usual screen; one shows what is being typed. */
const createScreen = () => ({
  id: 'screen',
  name: 'Vendors',
  layout: {
    body: [
      node('wrapper', {
        children: [
          ...Array.from({ length: ROWS }, (_, index) =>
            node('row', {
              children: [label(`Row ${index}`), label([bind(`note-${index}`, input(`${index}`))])],
            }),
          ),
          node('libraryComponent', {
            attributes: {
              libraryName: MATERIAL,
              componentName: 'SimpleList',
              items: bind('vendors', list('users')),
              firstLine: { text: bind('name', field(record('users', rowOf('vendors')), 'name')) },
            },
          }),
        ],
      }),
    ],
    fixed: [],
  },
  objects: [],
  dataBindings: {},
  actions: {},
  componentActions: {},
  onVisit: null,
});

/** Each drawing gets a definition of its own: the first one resolves its colours and fonts. */
function interpreted(): ReactNode {
  const component = createScreen() as AppObject['components'][string];
  const app = {
    id: 'app',
    name: 'Benchmark',
    branding: colors,
    datasources: {},
    components: { screen: component },
    libraryComponentManifests,
  };
  const services = {
    getApp: () => app,
    getStore: () => market.store,
    getOpening: () => opening,
    getFlags: () => ({}),
    getDatasources: () => ({}),
    getBaseURL: () => '',
    getLibraryComponent: () => SimpleList,
  } as unknown as Services;
  return (
    <ServicesProvider value={services}>
      <Screen component={component} topScreen layoutGuides={{ top: 20, bottom: 0 }} />
    </ServicesProvider>
  );
}

const text = { fontSize: 16, lineHeight: 19, color: colors.text };

function Note({ id }: { id: string }) {
  const note = useSelector((state: RootState) => getInputsOf(state, opening).values[id]);
  return <Text style={text}>{note as string}</Text>;
}

function HandWritten() {
  const vendors = useSelector((state: RootState) => getCollection(state, 'vendors', {}));
  return (
    <View style={{ flex: 1, backgroundColor: colors.background }}>
      <ScrollView style={{ flex: 1 }}>
        {Array.from({ length: ROWS }, (_, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the rows stay as they are.
          <View key={index} style={{ flexDirection: 'row' }}>
            <View style={cell}>
              <Text style={text}>Row {index}</Text>
            </View>
            <View style={cell}>
              <Note id={String(index)} />
            </View>
          </View>
        ))}
        <SimpleList
          _fonts={{ body: 'Poppins', heading: 'Roboto' }}
          getFlags={() => ({})}
          items={vendors?.map(({ id, name }) => ({ id, firstLine: { text: name } }))}
        />
      </ScrollView>
    </View>
  );
}

/** Draws a screen into a page of its own; the result removes it. */
function draw(screen: ReactNode): { page: HTMLElement; remove(): void } {
  const page = document.body.appendChild(document.createElement('div'));
  page.style.cssText = 'display: flex; height: 100vh';
  const root = createRoot(page);
  flushSync(() =>
    root.render(<Provider store={market.store as unknown as Store}>{screen}</Provider>),
  );
  // A browser puts the layout off until somebody asks for it.
  page.getBoundingClientRect();
  return {
    page,
    remove: () => {
      root.unmount();
      page.remove();
    },
  };
}

/** The milliseconds until a screen stands in the page. */
function measure(screen: ReactNode): number {
  const start = performance.now();
  const { page, remove } = draw(screen);
  const time = performance.now() - start;
  if (!page.textContent?.includes('Truck 3')) throw new Error('The list was not drawn.');
  remove();
  return time;
}

/** What it takes when the machine has nothing else to do: one in ten drawings is faster. */
const undisturbed = (times: number[]) => times.sort((a, b) => a - b)[Math.floor(times.length / 10)];

/** Both in turn, so that whatever else the machine does meets both. */
function compare(times: number) {
  const results = { interpreted: [] as number[], handWritten: [] as number[] };
  for (let time = 0; time < times; time += 1) {
    results.interpreted.push(measure(interpreted()));
    results.handWritten.push(measure(<HandWritten />));
  }
  return {
    interpreted: undisturbed(results.interpreted),
    handWritten: undisturbed(results.handWritten),
  };
}

/** The components that are drawn again for a change of the store, after which the screen shows a text. */
async function redrawnFor(change: () => void, text: string): Promise<string[]> {
  const { page, remove } = draw(interpreted());
  // The screen has its data, and is in use.
  await new Promise((resolve) => setTimeout(resolve, 500));
  const redrawn = await watchRedraws(() => flushSync(change));
  if (!page.textContent?.includes(text)) throw new Error(`"${text}" was not drawn.`);
  remove();
  return redrawn;
}

/** One text of the screen shows it. */
const type = () =>
  redrawnFor(() => market.store.dispatch(changeValue(opening, '0', 'typed')), 'typed');

/** One row of the list shows it. */
const rename = () =>
  redrawnFor(() => market.receive('users', [{ id: 3, name: 'Renamed' }]), 'Renamed');

Object.assign(window, { compare, type, rename });
