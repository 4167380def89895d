import { useCallback, useEffect, useMemo } from 'react';
import { useDispatch, useStore } from 'react-redux';
import { AlertHost } from '../../../platform/alert';
import { onBackButton } from '../../../platform/back-button';
import { TARGET_RESET_PASSWORD, transitions } from '../../constants';
import { ServicesProvider } from '../../context/services';
import { endSession, getAuthenticated } from '../../store/auth';
import { closeInputs } from '../../store/form-inputs';
import { resetRandomNumbers } from '../../store/random';
import type { AppObject, LayoutGuides, RootState, Route } from '../../types';
import { Layers } from './Layers';
import { getRoute, peek } from './route-stack';
import { useDeepLinks } from './use-deep-links';
import { useNavigation } from './use-navigation';
import { usePushMessages } from './use-push-messages';
import { useUpdate } from './use-update';

export interface NavigatorProps {
  app: AppObject;
  authenticated: boolean;
  /** The first screen, which depends on whether somebody is signed in. */
  initialComponentId: string;
  /** Opened above the first screen. */
  initialRoute?: Route;
  onNavigate?(visit: { componentId?: string }): void;
  layoutGuides: LayoutGuides;
  /** A push token that the host knows already. */
  deviceId?: string;
  skipNotifications?: boolean;
  previewType?: string;
}

/** Keeps the open screens and leads from one to the next, by taps, links and push messages. */
export function Navigator(props: NavigatorProps) {
  const { app, authenticated, initialComponentId, initialRoute, onNavigate } = props;
  const { layoutGuides, previewType } = props;
  const store = useStore<RootState>();

  const firstScreen = (target?: string): Route => ({ target: target || initialComponentId });
  const createRoutes = (): Route[] => [
    ...(initialRoute ? [getRoute(initialRoute)] : []),
    firstScreen(),
  ];
  const resetTemporaryPassword = (top?: Route) => {
    const state = store.getState();
    const isDue = getAuthenticated(state, app.datasources) && state.auth.userUsedTemporaryLogin;
    if (!isDue || top?.target === TARGET_RESET_PASSWORD) return;
    navigate({ target: TARGET_RESET_PASSWORD, transition: transitions.MODAL });
  };
  const { state, position, navigate, isOpen, goBack, open, replaceAll, rebuild } = useNavigation(
    app.components,
    createRoutes,
    (route) => route?.target && onNavigate?.({ componentId: route.target }),
    resetTemporaryPassword,
  );

  const getDeviceId = usePushMessages(props, open);
  useDeepLinks(({ screen, prevScreen, params }) =>
    replaceAll([{ target: screen, params, transition: transitions.PUSH }, firstScreen(prevScreen)]),
  );
  const leave = useCallback(() => {
    // From the first screen the system leaves the app, which may live on. Whoever opens it again starts
    // anew: a first screen that has led somewhere by itself does not do so twice.
    const isLeft = !goBack();
    if (isLeft) rebuild();
    return !isLeft;
  }, [goBack, rebuild]);
  useEffect(() => onBackButton(leave), [leave]);
  useUpdate({ authenticated }, (before) => {
    // Whoever logs out is led on by the screen. Any other end of a session would leave people on screens
    // that show nothing of theirs and save nothing.
    if (!before.authenticated || authenticated || store.getState().auth.hasLoggedOut) return;
    // Of a session that has run out, only the token remains: the service expects it all the same.
    store.dispatch(endSession([]));
    rebuild();
  });

  // Once nothing draws them any more: a field that is still there would write its default again.
  useUpdate(state, ({ routeStack }) => {
    const closed = routeStack.filter((opening) => !state.routeStack.includes(opening));
    if (closed.length > 0) store.dispatch(closeInputs(closed));
  });

  const target = peek(state.routeStack)?.target;
  useFreshRandomNumbers(target, state.moveCount);
  useEffect(() => {
    if (target) return;
    const timer = setTimeout(rebuild, 0);
    return () => clearTimeout(timer);
  }, [target, rebuild]);

  const services = useMemo(
    () => ({ navigate, isOpen, getDeviceId }),
    [navigate, isOpen, getDeviceId],
  );
  return (
    <ServicesProvider value={services}>
      {target && (
        <Layers
          app={app}
          state={state}
          position={position}
          layoutGuides={layoutGuides}
          previewType={previewType}
          goBack={goBack}
          startAnew={rebuild}
        />
      )}
      <AlertHost />
    </ServicesProvider>
  );
}

/** A screen that is being opened draws new random numbers. */
function useFreshRandomNumbers(target: string | undefined, moveCount: number): void {
  const dispatch = useDispatch();
  // biome-ignore lint/correctness/useExhaustiveDependencies: each move opens its screen anew.
  useEffect(() => {
    if (target) dispatch(resetRandomNumbers(target));
  }, [dispatch, target, moveCount]);
}
