/*
 * Lays a gradient, texts and corner icons over a picture, stacked as a top row and a bottom row.
 * Switches, colours and sizes come from the shared `look`, while the words and the icons' actions
 * come from the card's own `overlay`. `textPos` picks the row that holds the texts, where they
 * take the place of the left corner's icon. The gradient turns its dark end to that same edge, so
 * both places that read `textPos` must agree.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { inWeight } from '../../../platform/font-weight';
import { verticalGradient } from '../../../platform/gradient';
import { LongTitle } from '../list/LongTitle';
import { CornerButton } from './CornerButton';
import type { CardLook } from './card-look';
import { tintOf } from './card-sizes';
import { type Corner, cornerIcon, type ImageOverlay } from './horizontal-image-list-item';

interface OverlayProps {
  /** The texts and actions of one card. */
  overlay?: ImageOverlay;
  look: CardLook;
  style: StyleProp<ViewStyle>;
}

/**
 * Alpha 00 makes this invisible; it serves as a gradient stop and also hides texts that keep their
 * place.
 */
const CLEAR = '#FFFFFF00';
const DARK = 'rgba(0,0,0,.8)';

/** Texts at one edge of a picture and icons in its corners. */
export function Overlay({ overlay, look, style }: OverlayProps) {
  const { enabled, textSwitch, textPos } = look.overlay;
  const hasTexts = Boolean(enabled && textSwitch);
  const isDarkAtTop = textPos !== 0;
  // Without texts both stops are clear, so the gradient still gets two colours but darkens
  // nothing.
  const colors = hasTexts ? [CLEAR, DARK] : [CLEAR, CLEAR];
  return (
    <View
      style={[
        styles.overlay,
        style,
        verticalGradient(isDarkAtTop ? [...colors].reverse() : colors),
      ]}
    >
      <OverlayRow edge="top" overlay={overlay} look={look} />
      <OverlayRow edge="bottom" overlay={overlay} look={look} />
    </View>
  );
}

function OverlayRow({
  edge,
  overlay,
  look,
}: Pick<OverlayProps, 'overlay' | 'look'> & { edge: 'top' | 'bottom' }) {
  const { sizes } = look;
  const { enabled, textSwitch, textPos, backgroundEffect, backgroundColor } = look.overlay;
  const isTop = edge === 'top';
  // With `textPos` 0 the bottom row gives `true !== false` and holds the texts; with 1 or
  // undefined the top row does. `enabled` plays no part here, so a disabled overlay keeps the same
  // layout.
  const holdsText = Boolean(textSwitch) && (textPos === 0) !== isTop;
  const isTinted = holdsText && Boolean(enabled) && backgroundEffect === 1;
  // The texts bring their own vertical padding, `textInset`, so the row adds none; a row of icons
  // needs the inset.
  const distance = holdsText ? 0 : sizes.inset;
  const corner = (name: Corner) => (
    <CornerButton icon={cornerIcon(look.overlay, overlay, name)} size={sizes.cornerIcon} />
  );

  return (
    <View
      style={[
        styles.row,
        {
          paddingHorizontal: sizes.inset,
          [isTop ? 'paddingTop' : 'paddingBottom']: distance,
          backgroundColor: isTinted ? tintOf(backgroundColor) : undefined,
        },
      ]}
    >
      {holdsText ? <OverlayTexts overlay={overlay} look={look} /> : corner(isTop ? 'tl' : 'bl')}
      {corner(isTop ? 'tr' : 'br')}
    </View>
  );
}

function OverlayTexts({ overlay, look }: Pick<OverlayProps, 'overlay' | 'look'>) {
  const { sizes, ownStyles, fontFamily } = look;
  // `subtitle` here belongs to the shared look and decides whether the line is drawn; its words
  // come from the card's `overlay`.
  const { enabled, textColor = '#fff', subtitle, subtitlePosition = 'column' } = look.overlay;
  const plain = { color: enabled ? textColor : CLEAR, fontFamily };
  return (
    <View
      style={{
        flexDirection: subtitlePosition,
        paddingVertical: sizes.textInset,
        width: sizes.textWidth,
        pointerEvents: 'none',
      }}
    >
      <View style={styles.title}>
        <LongTitle
          title={overlay?.title ?? ''}
          limit={sizes.overlayLimit}
          style={[
            { fontSize: sizes.overlayTitle },
            ownStyles ? ownStyles.title : [plain, inWeight(fontFamily, '600')],
          ]}
        />
      </View>
      {subtitle === '' ? null : (
        <Text
          numberOfLines={1}
          style={[
            styles.title,
            { fontSize: sizes.overlaySubtitle },
            ownStyles ? ownStyles.subtitle : plain,
          ]}
        >
          {overlay?.subtitle}
        </Text>
      )}
    </View>
  );
}

/**
 * Taps between the icons fall through to what lies below, because the layers take none themselves;
 * the texts ignore them too.
 */
const styles = StyleSheet.create({
  overlay: {
    flex: 1,
    justifyContent: 'space-between',
    overflow: 'hidden',
    pointerEvents: 'box-none',
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  title: { paddingVertical: 1 },
});
