/*
 * Lays a blurred, tinted strip behind a bar's content. The strip is positioned absolutely and
 * takes no room in the layout; standing first among the siblings, it is painted under the content.
 */
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { BlurView } from '../../../platform/BlurView';

interface BlurAndroidProps {
  translucentColor: string;
  containerStyles?: StyleProp<ViewStyle>;
  blurViewStyle?: ViewStyle;
  children?: ReactNode;
}

/** A bar's blurred and tinted background, with the bar's content over it. */
export function BlurAndroid({
  translucentColor,
  containerStyles,
  blurViewStyle,
  children,
}: BlurAndroidProps) {
  // Order decides here: `blurViewStyle` comes last and may override the strip's geometry, while
  // the transparent background comes after `containerStyles`, so a solid colour from there can't
  // hide the blur.
  return (
    <>
      <BlurView
        amount={10}
        style={[
          {
            backgroundColor: translucentColor,
            height: 106,
            paddingTop: 50,
            marginTop: -30,
            position: 'absolute',
            left: 0,
            right: 0,
            top: 0,
          },
          blurViewStyle,
        ]}
      />
      <View style={[containerStyles, { backgroundColor: '#FFFFFF00' }]}>{children}</View>
    </>
  );
}
