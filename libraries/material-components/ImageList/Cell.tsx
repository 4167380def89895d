/*
 * Draws one picture of the list in layers: the image, a gradient and, if there is text, a title
 * bar. `item` supplies the look and the actions, and `width` fixes the height through the
 * picture's shape. With an action, the layers are wrapped in a `Ripple`. The corner icon is a
 * sibling of that `Ripple` and not a child, so a tap on it does not also open the picture.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { verticalGradient } from '../../../platform/gradient';
import type { HostProps } from '../../../runtime/types';
import { lightness } from '../../parts/colors';
import { ImgixImage } from '../../parts/ImgixImage';
import { useBusyAction } from '../../parts/loading-states';
import { Ripple } from '../../parts/Ripple';
import { IconControl } from '../Icon/IconControl';
import { pictureHeight } from '../list/picture-height';
import type { ImageListItem, Title } from './image-list-item';
import { TitleBar } from './TitleBar';

interface CellProps extends Pick<HostProps, 'getFlags' | '_fonts'> {
  /**
   * `memo` compares by identity, so a changed item must arrive as a new object to be drawn again.
   */
  item: ImageListItem;
  /** Counted from 1, for those who cannot see the picture. */
  position: number;
  /**
   * The whole cell, with its padding of 2 on both sides.
   */
  width: number;
}

/** A picture with its title and its gradient; an icon in a corner acts for itself. */
export const Cell = memo(function Cell({ item, position, width, getFlags, _fonts }: CellProps) {
  const { image, title, iconButton, imageStyles } = item;
  const { run } = useBusyAction(item.onPress);
  const height = pictureHeight(imageStyles?.shape, width);
  const borderRadius = imageStyles?.rounding ?? 0;
  const hasIcon = Boolean(iconButton?.icon && iconButton.enabled);

  // A picture is asked for in its largest size so far: a cell that shrinks does not load it again.
  const [shapeWidth, setShapeWidth] = useState(height);
  // Setting state while rendering makes React render again at once; the condition is false by
  // then, which ends the loop. Going from 161 to 241.5 raises the size, and going back to 161
  // keeps 241.5.
  if (height > shapeWidth) setShapeWidth(height);

  // Labels the `Ripple` and tells the corner icon what it acts for. A text "Roma" with the
  // subtitle "Italian" gives "Roma, Italian"; with neither, the position stands in.
  const name = [title?.text, title?.subtitle].filter(Boolean).join(', ') || `Picture ${position}`;

  // Nothing here clips its children, so the layers get the radius one by one.
  const layers = (
    <View style={{ height }}>
      <ImgixImage
        source={image}
        imgixProps={{ w: shapeWidth, h: shapeWidth }}
        resizeMode="cover"
        style={[styles.picture, { height, borderRadius }, !image && styles.noPicture]}
      />
      <View
        style={[StyleSheet.absoluteFill, { borderRadius }, verticalGradient(gradientOf(title))]}
      />
      {title?.enabled && (title.text || title.subtitle) ? (
        <TitleBar
          title={title}
          borderRadius={borderRadius}
          iconPosition={hasIcon ? iconButton?.position : undefined}
          fontFamily={_fonts?.body}
        />
      ) : null}
    </View>
  );

  return (
    <View role="listitem" style={[styles.cell, { width }]}>
      <View style={[{ borderRadius }, Boolean(imageStyles?.shadow) && styles.shadow]}>
        {run ? (
          <Ripple
            onPress={run}
            rippleColor="rgba(255, 255, 255, 0.4)"
            aria-label={name}
            style={{ borderRadius }}
          >
            {layers}
          </Ripple>
        ) : (
          layers
        )}
      </View>
      {iconButton && hasIcon && (
        <View
          style={[
            styles.corner,
            iconButton.position === 'bottom' ? styles.bottomCorner : styles.topCorner,
          ]}
        >
          {isLight(iconButton.color) && <View style={styles.iconGround} />}
          <IconControl
            settings={iconButton}
            subject={name}
            color={iconButton.color}
            getFlags={getFlags}
          />
        </View>
      )}
    </View>
  );
});

/** On a light picture, such an icon is not seen without a ground of its own. */
const isLight = (color = '') => lightness(color) > 80;

const CLEAR = '#FFFFFF00';

/** Darkens the picture where its title stands. */
function gradientOf(title?: Title): string[] {
  // Any non-empty text counts as enabled, even "false".
  if (title?.backgroundEffect !== 'gradient' || !title.enabled) return [CLEAR, CLEAR];
  const darkening = [CLEAR, 'rgba(0,0,0,.25)', 'rgba(0,0,0,.8)'];
  // `reverse` works in place, which is fine on an array made anew in this call.
  return title.textPosition === 'top' ? darkening.reverse() : darkening;
}

/**
 * `iconGround` is centred in a target of 48: 10 + 28 + 10. Its numbers change together with that
 * target.
 */
const styles = StyleSheet.create({
  cell: { padding: 2 },
  picture: { width: '100%' },
  noPicture: { backgroundColor: '#ccc' },
  shadow: { boxShadow: '1px 1px 3px rgba(0, 0, 0, 0.15)' },
  corner: { position: 'absolute' },
  topCorner: { top: 3, right: 3 },
  bottomCorner: { bottom: 2, right: 2 },
  /** In the middle of the icon's touch target. */
  iconGround: {
    position: 'absolute',
    top: 10,
    left: 10,
    width: 28,
    height: 28,
    borderRadius: 14,
    backgroundColor: 'rgba(0, 0, 0, 0.35)',
  },
});
