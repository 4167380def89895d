import { type ReactNode, useMemo, useRef, useState } from 'react';
import { Animated, type ImageResizeMode, type LayoutChangeEvent, StyleSheet } from 'react-native';
import { useDispatch, useStore } from 'react-redux';
import { applyImgixParameters, type Size } from '../../../platform/image-cdn';
import { Picture } from '../../../platform/Picture';
import { platformName } from '../../../platform/platform-name';
import type { StateContext } from '../../bindings/context';
import { useServices } from '../../context/services';
import { addImageLoaded, isImageLoaded } from '../../store/images';
import type {
  Attributes,
  BaseProps,
  LayoutNode,
  LibraryComponentManifest,
  RootState,
  SizedImage,
} from '../../types';
import { isMap } from '../../values/maps';
import { useEvaluated } from '../bound-value';
import { resolveObject } from '../LibraryComponent/use-resolved-props';
import { Section } from '../Section/Section';
import { ImageBlurhash } from './ImageBlurhash';
import { getSource, type ResolvedImage } from './image-source';

const FADE = 250;

/** A picture of the app's own, of a record or of the web, in the frame of a section. */
export function ImageView(props: BaseProps) {
  const { object, bindingData } = props;
  const services = useServices();
  const resolved = useBoundImage(props);
  const source = getSource(object, resolved, bindingData, services);
  const hasPreview = Boolean(services.getFlags().hasImageBlurhash);

  return (
    <Section
      {...props}
      label={object.children?.length ? undefined : 'Picture'}
      background={
        <LoadingPicture
          source={source}
          resizeMode={object.attributes?.imageResize}
          preview={
            hasPreview && <ImageBlurhash attributes={object.attributes ?? {}} resolved={resolved} />
          }
        />
      }
    />
  );
}

/** Takes the picture as a library component takes an image property. */
const PICTURE: LibraryComponentManifest = {
  displayName: 'Image',
  props: [{ name: 'image', type: 'image' }],
};

/** The picture that a binding yields; nothing for one that is named outright. */
function useBoundImage({ object, app, listItemId }: BaseProps): ResolvedImage {
  const getImage = useMemo(() => {
    const { id, attributes = {} } = object;
    const { width, height } = attributes;
    const image = getImageBinding(id, attributes);
    if (!image) return () => undefined;
    const picture: LayoutNode = {
      ...object,
      libraryComponentManifest: PICTURE,
      attributes: { image, width, height },
    };
    return (context: StateContext) =>
      resolveObject({ app, object: picture, listItemId }, context).componentProps.image;
  }, [object, app, listItemId]);
  return useEvaluated(getImage, listItemId) as ResolvedImage;
}

function getImageBinding(id: string, { imageType, imageBinding, imageURL }: Attributes) {
  if (imageType === 'dynamic') return imageBinding;
  const hasBindings = imageType === 'url' && typeof imageURL !== 'string';
  return hasBindings ? { type: 'binding', id, source: imageURL } : undefined;
}

/** Asks for the picture once its size is known; a blurred preview fades as it arrives. */
function LoadingPicture({
  source,
  resizeMode = 'cover',
  preview,
}: {
  source: ResolvedImage;
  resizeMode?: ImageResizeMode;
  preview?: ReactNode;
}) {
  const dispatch = useDispatch();
  const store = useStore<RootState>();
  const [firstSize, setFirstSize] = useState<Size>();
  const previewOpacity = useRef(new Animated.Value(1)).current;
  const hasLoaded = useRef(false);
  const sized = applyImgixParameters(source, firstSize);

  const handleLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const { width, height } = nativeEvent.layout;
    setFirstSize((first) => first ?? { width, height });
  };

  const handleLoad = () => {
    if (hasLoaded.current || !preview) return;
    hasLoaded.current = true;
    const largest = Array.isArray(sized) ? sized[0] : sized;
    const url = isMap(largest) ? (largest as SizedImage).uri : String(largest);
    if (isImageLoaded(store.getState(), url)) return previewOpacity.setValue(0);
    Animated.timing(previewOpacity, {
      toValue: 0,
      duration: FADE,
      useNativeDriver: platformName() !== 'web',
    }).start(({ finished }) => {
      if (finished) dispatch(addImageLoaded(url));
    });
  };

  return (
    <>
      <Picture
        source={sized}
        resizeMode={resizeMode}
        style={{ width: '100%', height: '100%' }}
        onLayout={handleLayout}
        onLoad={handleLoad}
      />
      {preview && (
        <Animated.View
          style={[StyleSheet.absoluteFill, { opacity: previewOpacity, pointerEvents: 'none' }]}
        >
          {preview}
        </Animated.View>
      )}
    </>
  );
}
