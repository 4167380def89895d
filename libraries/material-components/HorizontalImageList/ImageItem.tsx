import { Pressable, StyleSheet, View } from 'react-native';
import { ImgixImageBackground } from '../../parts/ImgixImage';
import { useBusyAction } from '../../parts/loading-states';
import { BottomBar } from './BottomBar';
import type { CardLook } from './card-look';
import type { HorizontalImageListItem } from './horizontal-image-list-item';
import { Overlay } from './Overlay';

const SHADOW = { boxShadow: '2px 2px 10px rgba(0, 0, 0, 0.15)' };

/**
 * The touchable card lies under what it shows, and whatever is no button of its own lets taps through to
 * it: a button inside a button is none for keyboards and screen readers.
 */
export function ImageItem({ item, look }: { item: HorizontalImageListItem; look: CardLook }) {
  const { run } = useBusyAction(item.clickActions);
  const { sizes, spacing, rounding, bar } = look;
  const corners = {
    borderRadius: rounding,
    ...(bar.enabled ? { borderBottomLeftRadius: 0, borderBottomRightRadius: 0 } : null),
  };
  const title = item.bottomBarText?.bbTitle || item.imageOverlay?.title;

  return (
    <View style={[styles.card, { paddingLeft: spacing }]}>
      <View style={[{ borderRadius: rounding }, Boolean(bar.enabled && bar.bbShadow) && SHADOW]}>
        <Pressable
          role="button"
          aria-label={title}
          onPress={run}
          disabled={!run}
          style={[StyleSheet.absoluteFill, { borderRadius: rounding }]}
        />
        <ImgixImageBackground
          source={item.image}
          resizeMode="cover"
          imageStyle={corners}
          style={[sizes.picture, corners, look.hasPictureShadow && SHADOW, styles.letsThrough]}
        >
          <Overlay overlay={item.imageOverlay} look={look} style={corners} />
        </ImgixImageBackground>
        <BottomBar text={item.bottomBarText} buttons={item.bottomBarButtons} look={look} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: 15, alignItems: 'center' },
  letsThrough: { pointerEvents: 'box-none' },
});
