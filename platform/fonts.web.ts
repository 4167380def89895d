import { Asset } from 'expo-asset';
import type { FontFace } from './fonts';
import { iconFont } from './icon-font';
import { RETRY_TIME } from './late-loading';

export type { FontFace } from './fonts';

/**
 * One face for each file: the browser fetches those whose weights and letters a page really shows. Where
 * two hold a letter, it takes the later one.
 */
export async function loadFonts(faces: FontFace[]): Promise<void> {
  for (const face of [...faces, { ...iconFont, weight: '400' }]) offerFace(face);
}

function offerFace(face: FontFace): void {
  const { family, weight, file, letters } = face;
  const { uri } = Asset.fromModule(file);
  const offered = new globalThis.FontFace(family, `url("${uri}")`, {
    weight,
    unicodeRange: letters,
    display: 'block',
  });
  document.fonts.add(offered);
  // A browser asks for the file of a face only once.
  const offerAgain = () => {
    document.fonts.delete(offered);
    offerFace(face);
  };
  offered.loaded.catch(() => setTimeout(offerAgain, RETRY_TIME));
}
