import { Asset } from 'expo-asset';
import type { FontFace } from './fonts';
import { iconFont } from './icon-font';

export type { FontFace } from './fonts';

/**
 * One rule for each file: the browser fetches those whose weights and letters a page really shows. Where
 * two hold a letter, it takes the later one.
 */
export async function loadFonts(faces: FontFace[]): Promise<void> {
  const style = document.createElement('style');
  style.textContent = [...faces, { ...iconFont, weight: '400' }].map(fontRule).join('\n');
  document.head.append(style);
}

function fontRule({ family, weight, file, letters = 'U+0-10FFFF' }: FontFace): string {
  const { uri } = Asset.fromModule(file);
  return `@font-face { font-family: "${family}"; font-weight: ${weight}; font-display: block; src: url("${uri}"); unicode-range: ${letters}; }`;
}
