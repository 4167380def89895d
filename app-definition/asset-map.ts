import type { AssetSource, StoredImage } from '../runtime/types';
import placeholder from './assets/placeholder.jpg';
import { logo } from './logo';

/** The logo of the start screens: a picture with room for the app's name at its foot. */
export const LOGO = {
  url: '8c68cc55433b1821537fcd6bc44527a2f4f04fda3aff84bf81740221a8f734f9.png',
  filename: 'FullLogo_Transparent.png',
  metadata: { width: 1280, height: 1024, blurHash: 'LgR.rwxt.9%Mm+WAtlog.TaLM_X8' },
} satisfies StoredImage;

/** Stands in for a photo that nobody has uploaded yet. */
export const PLACEHOLDER = {
  url: 'b13a462bfb4389021b5411a20e12adf660c0734ce1ca8104a0c8d6c6116c9ce6.jpg',
  metadata: { blurHash: 'L9RyjD~WIT_2_3ayWBoet6ayx]t7' },
} satisfies StoredImage;

/** Assets that ship with the app, by the names that definitions use. All others are downloaded. */
export const assetMap: Record<string, AssetSource> = {
  [LOGO.url]: logo,
  [PLACEHOLDER.url]: placeholder,
};
