import { PixelRatio } from 'react-native';
import { platformName } from '../../platform/platform-name';
import type { AssetOptions } from '../types';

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
