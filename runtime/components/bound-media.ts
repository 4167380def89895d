import { useMemo } from 'react';
import type { StateContext } from '../bindings/context';
import type { Attributes, BaseProps, ImageSource, LibraryComponentManifest } from '../types';
import { useEvaluated } from './bound-value';
import { resolveObject } from './LibraryComponent/use-resolved-props';

type DrawnObject = Pick<BaseProps, 'object' | 'app' | 'listItemId'>;

/** The picture that a binding yields; nothing for one that is named outright. */
export const useBoundImage = (drawn: DrawnObject): ImageSource | undefined =>
  useMedia('image', getImageBinding, drawn) as ImageSource | undefined;

function getImageBinding({ imageType, imageBinding, imageURL }: Attributes, id: string) {
  if (imageType === 'dynamic') return imageBinding;
  const hasBindings = imageType === 'url' && typeof imageURL !== 'string';
  return hasBindings ? { type: 'binding', id, source: imageURL } : undefined;
}

export const useBoundVideo = (drawn: DrawnObject): { uri: string } | undefined =>
  useMedia('video', getVideoBinding, drawn) as { uri: string } | undefined;

const getVideoBinding = ({ videoURL }: Attributes, id: string) => ({
  type: 'binding',
  id,
  source: videoURL,
});

/** Built-in objects take their pictures and videos as a library component takes a property. */
const MANIFESTS: Record<'image' | 'video', LibraryComponentManifest> = {
  image: { displayName: 'Image', props: [{ name: 'image', type: 'image' }] },
  video: { displayName: 'Video', props: [{ name: 'video', type: 'video' }] },
};

function useMedia(
  type: keyof typeof MANIFESTS,
  getBinding: (attributes: Attributes, id: string) => unknown,
  { object, app, listItemId }: DrawnObject,
): unknown {
  const getMedia = useMemo(() => {
    const { id, attributes = {} } = object;
    const { width, height } = attributes;
    const binding = getBinding(attributes, id);
    if (!binding) return () => undefined;
    const holder = {
      ...object,
      libraryComponentManifest: MANIFESTS[type],
      attributes: { [type]: binding, width, height },
    };
    return (context: StateContext) =>
      resolveObject({ app, object: holder, listItemId }, context).componentProps[type];
  }, [type, getBinding, object, app, listItemId]);
  return useEvaluated(getMedia, listItemId);
}
