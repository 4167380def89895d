import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { Attributes } from '../../types';
import { type BorderStyles, getBorderOffset, getBorderRadius } from '../object-styles';

const around = (distance: number): ViewStyle => ({
  top: -distance,
  right: -distance,
  bottom: -distance,
  left: -distance,
});

/**
 * What lies behind an object's content: its border, and inside it the background, clipped to the
 * corners. The border straddles the edge of the object's box, so that it takes no space from inside.
 */
export function BackgroundLayer({
  attributes,
  border,
  style,
  children,
}: {
  attributes: Attributes;
  border: BorderStyles;
  style?: ViewStyle;
  children?: ReactNode;
}) {
  const distance = border.borderWidth / 2 + getBorderOffset(attributes);
  const corners = { borderRadius: getBorderRadius(attributes, true) };
  return (
    <View style={[styles.layer, around(distance), border, style]}>
      <View style={[StyleSheet.absoluteFill, styles.clip, corners]}>
        <View style={{ flex: 1, margin: -distance }}>{children}</View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', pointerEvents: 'none' },
  clip: { overflow: 'hidden' },
});
