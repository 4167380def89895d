import { loadAsync } from 'expo-font';
import { nameInWeight } from './font-weight';
import { iconFont } from './icon-font';
import { platformName } from './platform-name';

export interface FontFace {
  family: string;
  weight: string;
  /** The bundle's handle of the font file. */
  file: number;
  /** For browsers: the only letters in the file, as a CSS unicode-range. */
  letters?: string;
}

/**
 * Registers the faces under the names by which styles ask for them on Android. iOS reads family and weight
 * from the file itself, as long as no face takes the name of the family.
 */
export function loadFonts(faces: FontFace[]): Promise<void> {
  const isAndroid = platformName() === 'android';
  const name = ({ family, weight }: FontFace) =>
    isAndroid ? nameInWeight(family, weight) : `${family}-${weight}`;
  const files = Object.fromEntries(faces.map((face) => [name(face), face.file]));
  // An icon has no size before its font is there: the first screen would jump.
  return loadAsync({ ...files, [iconFont.family]: iconFont.file });
}
