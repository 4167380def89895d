// @vitest-environment happy-dom
import { act } from 'react';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { beforeEach, expect, it, vi } from 'vitest';
import { draw } from '../../../libraries/draw-in-test';
import { alert } from '../../../platform/alert';
import { executeAction } from '../../actions';
import { bind, currentUser, field, input, record, rowOf } from '../../bindings/fixtures/market';
import { fakeService } from '../../client/fixtures/fake-service';
import { ServicesProvider } from '../../context/services';
import { errorUploadingFileMessages, errorUploadingImageMessages } from '../../messages';
import { initializeStore } from '../../store';
import { changeValue, getInputsOf } from '../../store/form-inputs';
import type { ActionRef, BaseProps, LayoutNode, LibraryComponentManifest } from '../../types';
import { LibraryComponent } from './LibraryComponent';

vi.mock('../../actions', async (load) => ({
  ...(await load<typeof import('../../actions')>()),
  executeAction: vi.fn(),
}));

vi.mock('../../../platform/alert', () => ({ alert: vi.fn() }));

const manifest: LibraryComponentManifest = {
  displayName: 'Vendors',
  props: [
    { name: 'vendors', type: 'list' },
    { name: 'rate', type: 'action' },
    { name: 'open', type: 'action', role: 'listItem', reference: 'vendors' },
    { name: 'stars', type: 'number', role: ['listItem', 'autosaveInput'], reference: 'vendors' },
    { name: 'photo', type: 'image', role: 'autosaveInput' },
    { name: 'menu', type: 'file', role: 'formValue' },
  ],
};
const run = (actionId: string): ActionRef => ({ type: 'actionRef', actionId });
const actions = { rate: { id: 'rate' }, open: { id: 'open' } };
const object: LayoutNode = {
  id: 'vendors',
  type: 'libraryComponent',
  attributes: {
    vendors: bind('list', input('list')),
    rate: run('rate'),
    open: run('open'),
    stars: bind('stars', field(record('users', rowOf('list')), 'stars', 'number')),
    photo: bind('photo', field(record('users', currentUser), 'photo', 'image')),
  },
  actionRefs: ['attributes.rate', 'attributes.open'],
  actions,
  libraryComponentManifest: manifest,
};

interface Upload {
  onChange(file: { filename: string; data: string }): Promise<boolean>;
}
interface VendorsProps {
  photo: Upload;
  menu: Upload;
  rate(stars: number): Promise<boolean>;
  vendors: { open(): Promise<boolean>; stars: { onChange(stars: number): Promise<boolean> } }[];
}
let props: VendorsProps;
const Vendors = (given: VendorsProps) => {
  props = given;
  return null;
};

const opening = { id: '1', params: {} };
const setDirty = vi.fn();
let store: ReturnType<typeof initializeStore>;
beforeEach(async () => {
  store = initializeStore();
  const vendor = { id: 7, stars: 3, _meta: { datasourceId: 'market', tableId: 'users' } };
  store.dispatch(changeValue(opening, 'list', [vendor]));
  const services = {
    getStore: () => store,
    getLibraryComponent: () => Vendors,
    getFlags: () => ({}),
    getBaseURL: () => 'db',
    getParams: () => ({}),
    getOpening: () => opening,
    getBinding: () => null,
    getBindings: () => ({ 'market.spots': 2 }),
    getLayoutGuides: () => ({ top: 0, bottom: 0 }),
    setDirty,
  };
  const app = { id: 'app', datasources: {} };
  await draw(
    <Provider store={store as unknown as Store}>
      <ServicesProvider value={services}>
        <LibraryComponent {...({ object, app, topScreen: true } as unknown as BaseProps)} />
      </ServicesProvider>
    </Provider>,
  );
  vi.mocked(executeAction).mockReset().mockResolvedValue(true);
  setDirty.mockReset();
});

it.each<[string, () => Promise<boolean>, object, object]>([
  [
    'an action, which reads what the component hands over',
    () => props.rate(4),
    actions.rate,
    { argument: 4, bindings: { 'market.spots': 2 } },
  ],
  [
    "a row's action, which takes the record along",
    () => props.vendors[0].open(),
    actions.open,
    { bindings: { 'market.spots': 2, 'market.users': 7 } },
  ],
  [
    "a change of a row's value",
    () => props.vendors[0].stars.onChange(5),
    {
      actions: [
        expect.objectContaining({
          actionType: 'updateObject',
          options: expect.objectContaining({
            objectId: 7,
            fields: [{ fieldId: 'stars', source: 5 }],
          }),
        }),
      ],
    },
    { bindings: { 'market.spots': 2 } },
  ],
])('runs %s, and lets the screen fetch its data anew', async (_, start, group, seen) => {
  for (const outcome of [true, false]) {
    vi.mocked(executeAction).mockResolvedValueOnce(outcome);
    expect(await act(start)).toBe(outcome);
  }
  expect(setDirty).toHaveBeenCalledTimes(2);
  const [started, { getActionArguments, getBindings }] = vi.mocked(executeAction).mock.calls[0];
  expect(started).toEqual(group);
  expect({ argument: getActionArguments?.(0), bindings: getBindings() }).toEqual(seen);
});

it('uploads a picked file before anything refers to it', async () => {
  const file = { filename: 'menu.pdf', data: 'data:application/pdf;base64,AA' };
  const answer = { body: { url: 'stored.pdf', size: 1 } };
  fakeService(answer, answer);
  expect(await act(() => props.menu.onChange(file))).toBe(true);
  expect(getInputsOf(store.getState(), opening).values['vendors.menu']).toMatchObject({
    uri: 'stored.pdf',
  });
  expect(await act(() => props.photo.onChange(file))).toBe(true);
  expect(vi.mocked(executeAction).mock.calls[0][0]).toMatchObject({
    actions: [{ options: { fields: [{ fieldId: 'photo', source: 'stored.pdf' }] } }],
  });
});

it.each([
  ['photo', errorUploadingImageMessages],
  ['menu', errorUploadingFileMessages],
] as const)('says that a %s could not be uploaded, and writes nothing', async (name, { en }) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  fakeService('lost');
  const { onChange } = props[name];
  expect(await act(() => onChange({ filename: 'a.png', data: 'AA' }))).toBe(false);
  expect(alert).toHaveBeenLastCalledWith(en.title, en.body);
  expect(executeAction).not.toHaveBeenCalled();
  expect(setDirty).not.toHaveBeenCalled();
});
