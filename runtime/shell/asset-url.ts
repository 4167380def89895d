import { PixelRatio } from 'react-native';
import { platformName } from '../../platform/platform-name';
import type { AssetOptions, AssetSource } from '../types';

/** The address of an asset on a CDN that takes sizing parameters; the caller's own ones win. */
export function remoteAssetURL(
  baseURL: string | undefined,
  name: string,
  { preferRemoteAsset: _, ...sizing }: AssetOptions = {},
): string {
  const query = new URLSearchParams({
    orient: '',
    auto: platformName() === 'web' ? 'format,compress' : 'compress',
    dpr: String(Math.max(PixelRatio.get(), 2)),
    ...(sizing as Record<string, string>),
  });
  return `${baseURL}/${name}?${query}`;
}

/** Answers an asset's name with the copy that ships with the app, else with its address on the CDN. */
export function createAssetLookup(assetMap: Record<string, AssetSource>, cdnURL: string) {
  return (name: string, { preferRemoteAsset }: AssetOptions = {}): AssetSource => {
    const isPackaged = preferRemoteAsset !== true && Object.hasOwn(assetMap, name);
    return isPackaged ? assetMap[name] : `${cdnURL}/${name}`;
  };
}
