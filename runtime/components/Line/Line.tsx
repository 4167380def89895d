import { View } from 'react-native';
import type { BaseProps } from '../../types';
import { borderStyles, getOpacity, splitLayout } from '../object-styles';
import { BackgroundLayer } from '../Section/BackgroundLayer';

/** A rule across its box. It takes no taps. */
export function Line({ object, children }: BaseProps) {
  const { attributes = {}, layout } = object;
  const { box, paddings } = splitLayout(layout);
  const border = borderStyles(attributes);

  return (
    <View style={[box, getOpacity(attributes)]}>
      <BackgroundLayer
        attributes={attributes}
        border={border}
        // One edge alone: a browser would draw the top and the bottom one below each other.
        style={{
          borderTopWidth: border.borderWidth,
          borderRightWidth: 0,
          borderBottomWidth: 0,
          borderLeftWidth: 0,
        }}
      />
      <View style={paddings}>{children}</View>
    </View>
  );
}
