import { Image, type ImageProps, type ImageSourcePropType } from 'react-native';
import { pictureAddress } from './picture-address';

type PictureProps = Omit<ImageProps, 'source'> & {
  /** An address, a source of the toolkit, several sources of growing size, or nothing yet. */
  source?: unknown;
};

/** The toolkit's image, loading from where this platform finds the picture. */
export function Picture({ source, ...props }: PictureProps) {
  return <Image {...props} source={loadable(source)} />;
}

function loadable(source: unknown): ImageSourcePropType | undefined {
  if (!source) return undefined;
  if (typeof source === 'string') return { uri: pictureAddress(source) };
  if (Array.isArray(source)) return source.map(loadable) as ImageSourcePropType;
  const { uri } = source as { uri?: unknown };
  return (
    typeof uri === 'string' ? { ...(source as object), uri: pictureAddress(uri) } : source
  ) as ImageSourcePropType;
}
