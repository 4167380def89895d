import { getReadParams } from '../../bindings/selectors';
import { NAVIGATION_BACK, transitions } from '../../constants';
import { getOpeningId, getOpeningName } from '../../store/openings';
import type { AppObject, Opening, Route } from '../../types';

/** The open screens, the top one first. */
type RouteStack = readonly Opening[];

export const peek = (stack: RouteStack, depth = 0): Opening | undefined => stack[depth];

export interface NavigationState {
  /** All that can be opened. */
  screens: AppObject['components'];
  routeStack: RouteStack;
  /** How often each screen has been opened for the same records. */
  openingCounts: Record<string, number>;
  /** Where the animated position starts for the top screen; it rests one further. */
  baseOffset: number;
  /** Raised whenever the stack is built anew, which ends all that belonged to the old one. */
  build: number;
  moveCount: number;
  /** The move under way. A back move takes its route off the stack when it ends. */
  move: { number: number; leaving?: Opening } | null;
}

/** The position at which the top screen stands still. */
export const restPosition = ({ baseOffset }: NavigationState): number => baseOffset + 1;

/** The screen that people are on, or on their way back to. */
export const getTop = ({ routeStack, move }: NavigationState): Opening | undefined =>
  peek(routeStack, move?.leaving ? 1 : 0);

/** What a route has unless it says otherwise. */
export const getRoute = (route: Route): Route => ({
  params: {},
  transition: transitions.PUSH,
  ...route,
});

export const isBackRequest = (route: Route & { type?: unknown }): boolean =>
  route.target === NAVIGATION_BACK || route.type === NAVIGATION_BACK;

function push(state: NavigationState, route: Route): NavigationState {
  const { screens, routeStack, openingCounts } = state;
  const { target = '', params = {} } = route;
  // Those that screens merely hand on gather over a run of the app, and are not there in the next one.
  const name = getOpeningName({ target, params: getReadParams(screens[target], params) });
  const count = (openingCounts[name] ?? 0) + 1;
  const opening = { ...route, id: getOpeningId(name, count), params };
  return {
    ...state,
    routeStack: [opening, ...routeStack],
    openingCounts: { ...openingCounts, [name]: count },
  };
}

/** Opens these screens at rest, in place of all others. */
export function buildStack(
  routes: readonly Route[],
  before: Pick<NavigationState, 'screens'> & Partial<NavigationState>,
): NavigationState {
  const empty: NavigationState = {
    openingCounts: {},
    moveCount: 0,
    ...before,
    routeStack: [],
    baseOffset: -1,
    build: (before.build ?? 0) + 1,
    move: null,
  };
  return routes.reduceRight(push, empty);
}

/** Starts a move to another screen, which takes over the parameters that it does not set. */
export function moveForward(before: NavigationState, route: Route): NavigationState {
  const state = finishMove(before);
  const top = peek(state.routeStack);
  if (!top) return before;
  const params = { ...top.params, ...route.params };
  const opened = push(state, { ...route, params });
  return startMove({ ...opened, baseOffset: state.baseOffset + 1 });
}

/** Starts a move back to the screen below; the first screen stays. */
export function moveBack(before: NavigationState): NavigationState {
  const state = finishMove(before);
  return state.routeStack.length > 1 ? startMove(state, peek(state.routeStack)) : state;
}

/** Takes a screen off that lies below others: nobody sees it, so nothing moves. */
export const closeCovered = (state: NavigationState, opening: Opening): NavigationState => ({
  ...state,
  routeStack: state.routeStack.filter(
    (route) => route !== opening || route === state.move?.leaving,
  ),
});

/** Puts a screen on top without a move, with no parameters but its own. */
export function openAtOnce(before: NavigationState, route: Route): NavigationState {
  const state = finishMove(before);
  if (peek(state.routeStack)?.target === route.target) return state;
  return push(state, getRoute(route));
}

/** Ends the move of that number, unless something has ended it before. */
export function endMove(state: NavigationState, number: number): NavigationState {
  return state.move?.number === number ? finishMove(state) : state;
}

function startMove(state: NavigationState, leaving?: Opening): NavigationState {
  const number = state.moveCount + 1;
  return { ...state, moveCount: number, move: { number, leaving } };
}

/** Whatever comes during a move finds it completed: a second "back" goes back a second time. */
function finishMove(state: NavigationState): NavigationState {
  if (!state.move) return state;
  const { leaving } = state.move;
  if (!leaving) return { ...state, move: null };
  return {
    ...state,
    routeStack: state.routeStack.filter((route) => route !== leaving),
    baseOffset: state.baseOffset - 1,
    move: null,
  };
}
