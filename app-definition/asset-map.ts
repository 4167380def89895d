import type { AssetSource } from '../runtime/types';
import logo from './assets/logo.png';
import placeholder from './assets/placeholder.jpg';

/** The logo of the start screens: a picture with room for the app's name at its foot. */
export const LOGO = '8c68cc55433b1821537fcd6bc44527a2f4f04fda3aff84bf81740221a8f734f9.png';
/** Stands in for a photo that nobody has uploaded yet. */
export const PLACEHOLDER = 'b13a462bfb4389021b5411a20e12adf660c0734ce1ca8104a0c8d6c6116c9ce6.jpg';

/** Assets that ship with the app, by the names that definitions use. All others are downloaded. */
export const assetMap: Record<string, AssetSource> = {
  [LOGO]: logo,
  [PLACEHOLDER]: placeholder,
};
