import { StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import { ImgixImage } from '../../parts/ImgixImage';
import { pictureHeight } from '../list/picture-height';
import type { Media } from './card-list-item';

/** A card's picture, or a plain field in its place, so that the cards of a line stay alike. */
export function CardMedia({ media, width }: { media: Media; width: number }) {
  const size = { width, height: pictureHeight(media.shape, width) };
  if (media.image) return <ImgixImage source={media.image} resizeMode="cover" style={size} />;
  return (
    <View style={[size, styles.noPicture]}>
      <MaterialIcon name="image" size={32} color="#bdbdbd" />
    </View>
  );
}

const styles = StyleSheet.create({
  noPicture: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#eeeeee' },
});
