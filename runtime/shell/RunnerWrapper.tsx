import { type ComponentType, startTransition, useEffect, useMemo, useState } from 'react';
import { I18nManager } from 'react-native';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { ServicesProvider } from '../context/services';
import { getStore } from '../store';
import { persistStore } from '../store/persistence';
import type { AssetOptions, AssetSource, Flags, RunnerServices } from '../types';
import { remoteAssetURL } from './asset-url';
import { Loading } from './overlays/Loading';
import { Runner, type RunnerProps } from './Runner';

/** Of the runtime alone: releases of an app leave it as it is. */
const RUNTIME_VERSION = '0.0.235';

/** What the host of the runtime decides; everything but the app and the addresses may be left out. */
export interface HostSettings extends Omit<RunnerProps, 'onNavigate'> {
  baseURL: string;
  baseAPIURL: string;
  notificationsURL: string;
  uploadsBaseURL?: string;
  fileUploadsBaseURL?: string;
  imageUploadsBaseURL?: string;
  /** Finds an asset by its name; without it, assets lie under `assetsBaseURL`. */
  getAssetURL?(asset: string, options?: AssetOptions): AssetSource;
  assetsBaseURL?: string;
  /** Library name to component name to component. */
  // biome-ignore lint/suspicious/noExplicitAny: every library component declares its own properties.
  libraries?: Record<string, Record<string, ComponentType<any>>>;
  flags?: Flags;
  appVersion?: string;
  offsetTop?: number;
  /** "android" forces that platform's screen transitions. */
  transitionStyle?: string;
  webNotificationConfig?: Record<string, unknown>;
  /** The app runs inside the builder's previewer. */
  previewer?: boolean;
  disableAnalytics?: boolean;
  activeDevice?: string;
  /** Called with the screen id of each route that is opened. */
  onRoute?: RunnerProps['onNavigate'];
}

startRuntime();

/** The outermost layer: owns the store and publishes the host's settings to everything below. */
export function RunnerWrapper(settings: HostSettings) {
  const store = getStore();
  const isRestored = usePersistedStore();
  const services = useMemo(() => createRunnerServices(settings), [settings]);

  return (
    <Provider store={store as unknown as Store}>
      <ServicesProvider value={services}>
        {isRestored ? <Runner {...settings} onNavigate={settings.onRoute} /> : <Loading />}
      </ServicesProvider>
    </Provider>
  );
}

/** Holds the drawing back until what was stored is in the store again. */
function usePersistedStore(): boolean {
  const [isRestored, setIsRestored] = useState(false);
  useEffect(() => {
    persistStore(getStore()).then(() => startTransition(() => setIsRestored(true)));
  }, []);
  return isRestored;
}

export function createRunnerServices(settings: HostSettings): RunnerServices {
  const { libraries = {}, uploadsBaseURL } = settings;
  return {
    getBaseURL: () => settings.baseURL,
    getBaseAPIURL: () => settings.baseAPIURL,
    getNotificationsURL: () => settings.notificationsURL,
    getUploadsBaseURL: () => uploadsBaseURL,
    getFileUploadsBaseURL: () => settings.fileUploadsBaseURL || uploadsBaseURL,
    getImageUploadsBaseURL: () => settings.imageUploadsBaseURL || uploadsBaseURL,
    getAssetURL: (asset, options = {}) => {
      const name = typeof asset === 'object' ? asset?.url || asset?.uri : asset;
      if (!name) return undefined;
      return settings.getAssetURL
        ? settings.getAssetURL(name, options)
        : remoteAssetURL(settings.assetsBaseURL, name, options);
    },
    getTransitionStyle: () => settings.transitionStyle,
    getDatasources: () => settings.app?.datasources ?? {},
    getLibraryComponent: (libraryName, componentName) => {
      // Names come from the definition: "constructor" must miss like any other unknown name.
      const library = Object.hasOwn(libraries, libraryName) ? libraries[libraryName] : {};
      return Object.hasOwn(library, componentName) ? library[componentName] : null;
    },
    getStore,
    getOffsetTop: () => settings.offsetTop || 0,
    getFlags: () => settings.flags ?? {},
    getWebNotificationConfig: () => settings.webNotificationConfig ?? {},
    appVersion: settings.appVersion,
    disableAnalytics: settings.disableAnalytics,
    activeDevice: settings.activeDevice,
    isPreviewer: settings.previewer,
  };
}

/** Runs once, while the runtime's code loads. */
function startRuntime(): void {
  console.log('Runner version:', RUNTIME_VERSION);
  try {
    I18nManager.allowRTL(false);
    I18nManager.forceRTL(false);
  } catch (error) {
    console.error('Error on disable RTL mirroring', error);
  }
}
