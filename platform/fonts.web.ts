import { Asset } from 'expo-asset';
import type { FontFace } from './fonts';

export type { FontFace } from './fonts';

/** One rule for each weight: the browser fetches those that a page really shows. */
export async function loadFonts(faces: FontFace[]): Promise<void> {
  const style = document.createElement('style');
  style.textContent = faces
    .map(({ family, weight, file }) => {
      const { uri } = Asset.fromModule(file);
      return `@font-face { font-family: "${family}"; font-weight: ${weight}; font-display: block; src: url("${uri}"); }`;
    })
    .join('\n');
  document.head.append(style);
}
