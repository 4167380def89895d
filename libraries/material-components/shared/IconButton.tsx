import { type StyleProp, View, type ViewStyle } from 'react-native';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import { fade } from './colors';
import { iconLabel } from './icon-labels';
import { Ripple } from './Ripple';

interface IconButtonProps {
  name?: string | null;
  color?: string;
  /** The colour of the wave that runs from the icon, up to the opacity `maxOpacity`. */
  underlayColor?: string;
  maxOpacity?: number;
  size?: number;
  onPress?: (() => unknown) | null;
  style?: { container?: StyleProp<ViewStyle> };
  /** Makes the icon a switch that is on or off. */
  checked?: boolean;
}

/** What a finger needs around an icon. */
const MARGIN = 12;

/** A Material icon in a round touch target that is larger than the icon. */
export function IconButton({
  name,
  color,
  underlayColor = color ?? '#000',
  maxOpacity = 0.3,
  size = 24,
  onPress,
  style,
  checked,
}: IconButtonProps) {
  const side = size + 2 * MARGIN;
  return (
    <Ripple
      centered
      // Under a mouse the wave lies over the hovered target, which has half its strength.
      rippleColor={fade(underlayColor, (maxOpacity * 2) / 3)}
      onPress={onPress}
      role={checked === undefined ? 'button' : 'switch'}
      aria-checked={checked}
      aria-label={iconLabel(name)}
      style={[{ width: side, height: side, borderRadius: side / 2 }, style?.container]}
    >
      <View style={{ width: side, height: side, alignItems: 'center', justifyContent: 'center' }}>
        <MaterialIcon name={name ?? ''} size={size} color={color} />
      </View>
    </Ripple>
  );
}
