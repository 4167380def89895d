/*
 * Draws an image object as a Section with the picture for its background. The bound value is
 * resolved first, getSource turns it or the object's own attributes into a source, and
 * LoadingPicture asks for that. The same resolved value goes to ImageBlurhash, which looks for the
 * stored metadata in it.
 */
import { useServices } from '../../context/services';
import type { BaseProps } from '../../types';
import { useBoundImage } from '../bound-media';
import { Section } from '../Section/Section';
import { ImageBlurhash } from './ImageBlurhash';
import { getSource } from './image-source';
import { LoadingPicture } from './LoadingPicture';

/** A picture of the app's own, of a record or of the web, in the frame of a section. */
export function ImageView(props: BaseProps) {
  const { object, bindingData } = props;
  const services = useServices();
  const resolved = useBoundImage(props);
  const source = getSource(object, resolved, bindingData, services);
  // When this is false, LoadingPicture gets no preview, and so neither draws an overlay nor starts
  // a fade.
  const hasPreview = Boolean(services.getFlags().hasImageBlurhash);

  return (
    <Section
      {...props}
      label={object.children?.length ? undefined : (object.attributes?.label ?? 'Picture')}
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
