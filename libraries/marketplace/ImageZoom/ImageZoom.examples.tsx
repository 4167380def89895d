/*
 * Shows the zoomable picture to the gallery twice, whole and cropped, with a drawn picture that
 * needs no network.
 */
import { View } from 'react-native';
import type { ComponentExamples } from '../../gallery/examples';
import { picture } from '../../gallery/pictures';
import { ImageZoom, type ImageZoomProps } from './ImageZoom';

/**
 * The component fills its parent by `flex: 1`, so the box must give it a height. The props come
 * last and can replace the picture or the zoom.
 */
const inBox = (props: ImageZoomProps) => (
  <View style={{ height: 209, marginHorizontal: -16 }}>
    <ImageZoom image={picture('street food', 800, 600)} maxZoom={4} {...props} />
  </View>
);

export const imageZoomExamples: ComponentExamples = {
  component: 'ImageZoom',
  states: {
    'whole picture': inBox({ resizeMode: 'contain', backgroundColor: '#212121' }),
    cropped: inBox({ resizeMode: 'crop' }),
  },
};
