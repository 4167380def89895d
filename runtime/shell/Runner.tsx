import { useDeferredValue, useEffect, useMemo, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { CoveredEdgesWatcher } from '../../platform/safe-area';
import { TopLayer } from '../../platform/TopLayer';
import { resendPendingChanges } from '../client/pending-changes';
import { scheduleRecurringTask } from '../client/recurring-task';
import { restartSession } from '../client/sessions';
import { POLL_INTERVAL } from '../constants';
import { ServicesProvider } from '../context/services';
import { getAuthenticated } from '../store/auth';
import { tellTime } from '../store/clock';
import type { AppObject, Dispatch, LayoutGuides, RootState, Route, RuntimeStore } from '../types';
import { Navigator } from './navigation/Navigator';
import { Loading } from './overlays/Loading';
import { Notifications } from './overlays/Notifications';
import { Toast } from './overlays/Toast';

/** The insets until the platform has told its own. */
const DEFAULT_LAYOUT_GUIDES: LayoutGuides = { top: 0, bottom: 0 };

const TOAST_MARGIN = 12;

export interface RunnerProps {
  app?: AppObject;
  onNavigate?(visit: { componentId?: string }): void;
  layoutGuides?: Partial<LayoutGuides>;
  initialRoute?: Route;
  deviceId?: string;
  skipNotifications?: boolean;
  marginBottom?: number;
  previewType?: string;
}

/** Restores the session, then opens the first screen under the banner and the toast. */
export function Runner(props: RunnerProps) {
  const { app } = props;
  const dispatch = useDispatch<Dispatch>();
  const authenticated = useSelector((state: RootState) =>
    getAuthenticated(state, app?.datasources ?? {}),
  );
  // The first drawing takes long: put off like this, it lets the device do other things in between.
  const hasSessions = useDeferredValue(authenticated !== null);
  const [layoutGuides, setLayoutGuides] = useState<LayoutGuides>(() => ({
    ...DEFAULT_LAYOUT_GUIDES,
    ...props.layoutGuides,
  }));
  const services = useMemo(() => app && { getApp: () => app }, [app]);

  const store = useStore() as unknown as RuntimeStore;
  useEffect(() => restartSession(store), [store]);
  // What the last run has left.
  useEffect(() => {
    if (authenticated) dispatch(resendPendingChanges());
  }, [authenticated, dispatch]);

  useEffect(() => {
    const tell = () => dispatch(tellTime(Date.now()));
    tell();
    return scheduleRecurringTask(tell, POLL_INTERVAL, true);
  }, [dispatch]);

  if (!app || !services) return <Loading />;

  const { launchComponentId, authComponentId } = app;
  return (
    <ServicesProvider value={services}>
      <View style={[styles.window, { marginBottom: props.marginBottom }]}>
        {!props.layoutGuides && <CoveredEdgesWatcher onChange={setLayoutGuides} />}
        {/* For the screens that say nothing about it: all of them are light. */}
        <StatusBar barStyle="dark-content" />
        {authenticated === null || !hasSessions ? (
          <Loading />
        ) : (
          <Navigator
            {...props}
            app={app}
            authenticated={authenticated}
            initialComponentId={
              authenticated ? launchComponentId : authComponentId || launchComponentId
            }
            layoutGuides={layoutGuides}
          />
        )}
        <View style={styles.banner}>
          <Notifications coveredHeight={layoutGuides.top} />
        </View>
        <TopLayer>
          <View style={[styles.toast, { bottom: TOAST_MARGIN + layoutGuides.bottom }]}>
            <Toast />
          </View>
        </TopLayer>
      </View>
    </ServicesProvider>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: '#eee' },
  banner: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'box-none' },
  toast: { position: 'absolute', left: 0, right: 0, pointerEvents: 'box-none' },
});
