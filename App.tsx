import { lazy, Suspense, startTransition, useEffect, useState } from 'react';
import { app } from './app-definition';
import { assetMap } from './app-definition/asset-map';
import { flags } from './app-definition/flags';
import { fontFaces } from './app-definition/font-faces';
import { latinFontFaces } from './app-definition/latin-font-faces';
import { settings } from './app-definition/settings';
import { libraries } from './libraries';
import { loadFonts } from './platform/fonts';
import { setImageCDNDomain } from './platform/image-cdn';
import { setMapTiles } from './platform/map/tiles';
import { setMessageStreams } from './platform/push';
import { takeWholeWindow } from './platform/screen-size';
import { setAnalyticsURL } from './runtime/client/analytics';
import { createAssetLookup } from './runtime/shell/asset-url';
import { type HostSettings, RunnerWrapper } from './runtime/shell/RunnerWrapper';

setImageCDNDomain(settings.imageCDNDomain);
setAnalyticsURL(settings.analyticsURL);
setMessageStreams(settings.notificationsURL);
if (settings.mapTilesURL) setMapTiles(settings.mapTilesURL, settings.mapTilesCredit);
const getAssetURL = createAssetLookup(assetMap, settings.assetsURL);

/** For developers: every library component in its states, at "?gallery". It is in no release. */
const Gallery =
  __DEV__ && globalThis.location?.search === '?gallery'
    ? lazy(async () => ({ default: (await import('./libraries/gallery/Gallery')).Gallery }))
    : undefined;

/**
 * For those who write screens: what their language can do, at "?sampler=<screen>". A phone has no address,
 * so the build names the screen: EXPO_PUBLIC_SAMPLER=<screen>. No release holds it.
 */
const hasSampler = __DEV__ || process.env.EXPO_PUBLIC_SAMPLER;
const sampler = hasSampler ? findSampler() : undefined;

function findSampler() {
  const { search } = globalThis.location ?? {};
  const name =
    search === undefined
      ? process.env.EXPO_PUBLIC_SAMPLER
      : /^\?sampler=?([\w-]*)$/.exec(search)?.[1];
  if (name === undefined) return undefined;
  return lazy(async () => {
    const { openSampler } = await import('./sampler');
    const { samplerLibraries } = await import('./sampler/components');
    const samples = openSampler(name);
    takeWholeWindow();
    const components = { ...libraries, ...samplerLibraries };
    return { default: () => <Host app={samples} libraries={components} /> };
  });
}

export default function App() {
  const hasFonts = useFonts();
  if (!hasFonts) return null;
  const Page = Gallery ?? sampler;
  return Page ? (
    <Suspense>
      <Page />
    </Suspense>
  ) : (
    <Host app={app} libraries={libraries} />
  );
}

/** The host of the runtime: hands it an app's definition, its components and its services. */
function Host({ app, libraries }: Pick<HostSettings, 'app' | 'libraries'>) {
  return (
    <RunnerWrapper
      app={app}
      baseURL={settings.databaseURL}
      baseAPIURL={settings.databaseAPIURL}
      notificationsURL={settings.notificationsURL}
      fileUploadsBaseURL={settings.filesURL}
      imageUploadsBaseURL={settings.imagesURL}
      getAssetURL={getAssetURL}
      libraries={libraries}
      appVersion={settings.appVersion}
      flags={flags}
    />
  );
}

/** True once the fonts are there, or cannot be had: the app is usable without them. */
function useFonts(): boolean {
  const [isSettled, setIsSettled] = useState(false);
  useEffect(() => {
    loadFonts([...fontFaces, ...latinFontFaces])
      .catch((error) => console.warn('The fonts could not be loaded', error))
      .finally(() => startTransition(() => setIsSettled(true)));
  }, []);
  return isSettled;
}
