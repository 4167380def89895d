import { expect, it } from 'vitest';
import { fromRoute, record } from '../../bindings/fixtures/market';
import type { Route, ScreenDefinition } from '../../types';
import {
  buildStack,
  endMove,
  moveBack,
  moveForward,
  type NavigationState,
  openAtOnce,
  restPosition,
} from './route-stack';

type Step = (state: NavigationState) => NavigationState;

const go =
  (target: string, params?: Route['params']): Step =>
  (state) =>
    moveForward(state, { target, params });
const message =
  (target: string, params: Route['params'] = {}): Step =>
  (state) =>
    openAtOnce(state, { target, params });
const link =
  (...targets: string[]): Step =>
  (state) =>
    buildStack(
      targets.map((target) => ({ target })),
      state,
    );
const back: Step = moveBack;
/** The animation that began with the n-th move comes to its end. */
const end =
  (number: number): Step =>
  (state) =>
    endMove(state, number);

/** Shows a spot that its route names. */
const form = { dataBindings: { form: { source: record('spots', fromRoute) } } };
const screens = { form: form as unknown as ScreenDefinition };

const run = (...steps: Step[]) =>
  steps.reduce(
    (state, step) => step(state),
    buildStack([{ target: 'home', params: { user: 1 } }], { screens }),
  );

it.each<[string, Step[], string]>([
  ['goes forward and back', [go('a'), end(1), go('b'), end(2), back, end(3)], 'a home'],
  ['keeps the leaving screen until the end', [go('a'), end(1), back], 'a home'],
  ['stays at the first screen', [back, back], 'home'],
  ['a second back goes back twice', [go('a'), go('b'), back, back, end(3), end(4)], 'home'],
  ['forward during a back', [go('a'), back, go('b'), end(2), end(3)], 'b home'],
  ['a message during a back', [go('a'), back, message('b'), end(2)], 'b home'],
  ['a message for the screen on top', [go('a'), message('a')], 'a home'],
  ['a link during a back', [go('a'), back, link('b', 'home'), end(2)], 'b home'],
  ['a message without a target', [message(undefined as never)], ' home'],
])('%s', (_, steps, targets) => {
  const state = run(...steps);
  expect(state.routeStack.map(({ target }) => target).join(' ')).toBe(targets);
});

it('comes to rest one further with each open screen', () => {
  expect(restPosition(run())).toBe(0);
  expect(restPosition(run(go('a'), end(1), go('b'), end(2)))).toBe(2);
  expect(restPosition(run(go('a'), go('b'), back, back, end(4)))).toBe(0);
  expect(restPosition(run(go('a'), link('b', 'home')))).toBe(0);
});

it('hands parameters on to the next screen, but not to that of a message', () => {
  const [moved] = run(go('a', { spot: 0 }), go('b', { spot: 1 })).routeStack;
  expect(moved.params).toEqual({ user: 1, spot: 1 });
  const [opened] = run(go('a', { spot: 0 }), message('b', { spot: 1 })).routeStack;
  expect(opened.params).toEqual({ spot: 1 });
  const [untouched] = run(go('a', { spot: 0 }), message('a', { spot: 1 })).routeStack;
  expect(untouched.params).toEqual({ user: 1, spot: 0 });
});

it('knows a form again after a restart by the record that it is for, and by nothing else', () => {
  const spot = (id: number) => ({ 'market.spots': id });
  const idOf = (...steps: Step[]) => run(...steps).routeStack[0].id;
  const id = idOf(go('form', spot(1)));
  expect(idOf(go('a', { ...spot(2), review: 3 }), go('form', spot(1)))).toBe(id);
  // A page leads to the form for its own record, without naming it anew.
  expect(idOf(go('page', spot(1)), go('form'))).toBe(id);
  expect(idOf(go('page', spot(2)), go('form'))).not.toBe(id);
});
