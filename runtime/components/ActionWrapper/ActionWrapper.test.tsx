// @vitest-environment happy-dom
import { act } from 'react';
import { Text } from 'react-native';
import { afterEach, expect, it, vi } from 'vitest';
import { draw } from '../../../libraries/draw-in-test';
import { executeAction } from '../../actions';
import { bind, input } from '../../bindings/fixtures/market';
import { ServicesProvider } from '../../context/services';
import { link, openApp, openingOf, screen } from '../../shell/fixtures/open-app';
import { initializeStore } from '../../store';
import { changeValue } from '../../store/form-inputs';
import type { LayoutNode } from '../../types';
import { ActionWrapper } from './ActionWrapper';

vi.mock('../../actions', async (load) => ({
  ...(await load<typeof import('../../actions')>()),
  executeAction: vi.fn(async () => false),
}));

afterEach(() => {
  vi.useRealTimers();
});

it('lets the screen fetch its data anew after a tap, also when the actions have failed', async () => {
  const setDirty = vi.fn();
  const object: LayoutNode = { id: 'save', type: 'section', actions: { a: { eventType: 'tap' } } };
  const services = {
    getStore: initializeStore,
    getOpening: () => openingOf('home'),
    getBindings: () => ({}),
    setDirty,
  };
  const { tap } = await draw(
    <ServicesProvider value={services}>
      <ActionWrapper object={object}>
        <Text>Save</Text>
      </ActionWrapper>
    </ServicesProvider>,
  );
  await tap('button', 'Save');
  expect(executeAction).toHaveBeenCalledTimes(1);
  expect(setDirty).toHaveBeenCalledTimes(1);
});

it.each([
  ['keeps its place', false, 'to map'],
  ['gives up its place', true, ''],
])('an object whose own condition fails %s, and takes no taps', async (_, affectLayout, shown) => {
  vi.useFakeTimers();
  const condition = bind('rule', input('isOpen', 'boolean'), {
    bindingType: 'visibility',
    comparator: 'true',
    options: { affectLayout },
  });
  const { text, top, store } = await openApp([
    screen('home', { ...link('map'), dataBinding: condition }),
  ]);
  const buttons = () => top().querySelectorAll('[role="button"]').length;
  expect([text(), buttons()]).toEqual([shown, 0]);
  await act(async () => {
    store.dispatch(changeValue(openingOf('home'), 'isOpen', true));
  });
  expect([text(), buttons()]).toEqual(['to map', 1]);
});
