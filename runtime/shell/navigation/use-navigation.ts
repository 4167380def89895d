import { useEffect, useMemo, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { useStore } from 'react-redux';
import { platformName } from '../../../platform/platform-name';
import { prefersReducedMotion } from '../../../platform/reduced-motion';
import { MOVE_DURATION, transitions } from '../../constants';
import { resetRandomNumbers } from '../../store/random';
import type { Opening, RootState, Route } from '../../types';
import { refreshTopScreen } from '../screen/screen-controller';
import {
  buildStack,
  closeCovered,
  endMove,
  getTop,
  isBackRequest,
  moveBack,
  moveForward,
  type NavigationState,
  openAtOnce,
  peek,
  restPosition,
} from './route-stack';

const MOVE_EASING = Easing.bezier(0.3, 1.06, 0.65, 1);

export interface Navigation {
  state: NavigationState;
  /** Drives the screens during a move; a new one for each build of the stack. */
  position: Animated.Value;
}

/**
 * The stack of open screens and the animated moves between them.
 *
 * @param onVisit told each route that a move leads to
 * @param onForwardEnd told the top route when a forward move has come to rest
 */
export function useNavigation(
  screens: NavigationState['screens'],
  createRoutes: () => readonly Route[],
  onVisit: (route: Route | undefined) => void,
  onForwardEnd: (top: Route | undefined) => void,
) {
  const { dispatch } = useStore<RootState>();
  const [shown, setShown] = useState<Navigation>(() => ({
    state: buildStack(createRoutes(), { screens }),
    position: new Animated.Value(0),
  }));
  // What is true now; the drawing follows a moment later.
  const current = useRef(shown);
  const handlers = useRef({ createRoutes, onVisit, onForwardEnd });
  handlers.current = { createRoutes, onVisit, onForwardEnd };

  const operations = useMemo(() => {
    let start: ReturnType<typeof setTimeout> | undefined;
    let isForwardEndDue = false;

    const put = (navigation: Navigation) => {
      current.current = navigation;
      setShown(navigation);
    };

    /** Shows another state; a move that it has completed comes to rest. */
    const show = (state: NavigationState, restAt = restPosition(state)) => {
      const { state: before, position: lastPosition } = current.current;
      const position = state.build === before.build ? lastPosition : new Animated.Value(0);
      put({ state, position });
      clearTimeout(start);
      position.setValue(restAt);
      if (!state.move && isForwardEndDue) {
        isForwardEndDue = false;
        handlers.current.onForwardEnd(peek(state.routeStack));
      }
    };

    const run = (toValue: number, { transition }: Route) => {
      const { state, position } = current.current;
      const number = state.move?.number ?? 0;
      Animated.timing(position, {
        toValue,
        duration: transition === transitions.NONE || prefersReducedMotion() ? 0 : MOVE_DURATION,
        easing: MOVE_EASING,
        useNativeDriver: platformName() !== 'web',
      }).start(() => {
        const ended = endMove(current.current.state, number);
        if (ended !== current.current.state) show(ended);
      });
    };

    const goBack = (): boolean => {
      const state = moveBack(current.current.state);
      const leaving = state.move?.leaving;
      if (!leaving) {
        if (state !== current.current.state) show(state);
        return false;
      }
      dispatch(resetRandomNumbers());
      show(state);
      handlers.current.onVisit(peek(state.routeStack, 1));
      run(state.baseOffset, leaving);
      return true;
    };

    const navigate = (route: Route, from?: Opening): boolean => {
      const isFromTop = !from || from === getTop(current.current.state);
      if (isBackRequest(route)) {
        if (isFromTop) return goBack();
        put({ ...current.current, state: closeCovered(current.current.state, from) });
        return false;
      }
      if (!isFromTop) return false;
      const state = moveForward(current.current.state, route);
      if (!state.move) return false;
      isForwardEndDue = true;
      show(state, state.baseOffset);
      handlers.current.onVisit(route);
      // One turn later, so that the new screen is drawn before it moves.
      start = setTimeout(() => run(restPosition(state), route), 0);
      return true;
    };

    return {
      navigate,
      goBack,
      isOpen: (opening: Opening): boolean => current.current.state.routeStack.includes(opening),
      /** Opens a screen at rest, above the ones that are open. */
      open: (route: Route) => {
        const state = openAtOnce(current.current.state, route);
        if (state !== current.current.state) show(state);
        // It is in front already, and may not show yet what the message tells of.
        else refreshTopScreen();
      },
      /** Opens screens at rest, in place of the ones that are open. */
      replaceAll: (routes: readonly Route[]) => show(buildStack(routes, current.current.state)),
      rebuild: () => {
        const state = buildStack(handlers.current.createRoutes(), current.current.state);
        show(state);
        handlers.current.onVisit(peek(state.routeStack));
      },
    };
  }, [dispatch]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the first screen is visited once.
  useEffect(() => onVisit(peek(current.current.state.routeStack)), []);

  return { ...shown, ...operations };
}
