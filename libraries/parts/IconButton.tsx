import { ActivityIndicator, type StyleProp, View, type ViewStyle } from 'react-native';
import { MaterialIcon } from '../../platform/MaterialIcon';
import { platformName } from '../../platform/platform-name';
import { fade } from './colors';
import { iconLabel } from './icon-labels';
import { Ripple } from './Ripple';

export interface IconLook {
  name?: string | null;
  /** What a tap does, where the icon's own name does not tell. */
  label?: string;
  /** Whom or what the tap is for: in a list, all rows have the same icon. */
  subject?: string;
  color?: string;
  size?: number;
  style?: StyleProp<ViewStyle>;
}

interface IconButtonProps extends IconLook {
  onPress?: (() => unknown) | null;
  /** The colour of the wave that runs from the icon. */
  waveColor?: string;
  /** Shows a spinner. The button itself stays, and with it the focus of the keyboard. */
  isBusy?: boolean;
  /** Makes the icon a switch that is on or off. */
  checked?: boolean;
}

/** What a finger needs around an icon. */
const MARGIN = 12;

/** A Material icon in a round touch target that is larger than the icon. */
export function IconButton({
  name,
  label,
  subject,
  color,
  size = 24,
  style,
  onPress,
  waveColor = color ?? '#000',
  isBusy,
  checked,
}: IconButtonProps) {
  const side = size + 2 * MARGIN;
  return (
    <Ripple
      centered
      // Under a mouse the wave lies over the hovered target, which has half its strength.
      rippleColor={fade(waveColor, 0.2)}
      onPress={onPress}
      role={checked === undefined ? 'button' : 'switch'}
      aria-checked={checked}
      aria-busy={isBusy}
      aria-label={[label || iconLabel(name), subject].filter(Boolean).join(', ')}
      style={[{ width: side, height: side, borderRadius: side / 2 }, style]}
    >
      <View style={{ width: side, height: side, alignItems: 'center', justifyContent: 'center' }}>
        {isBusy ? (
          <ActivityIndicator color={color} size={spinnerSize(size)} />
        ) : (
          <MaterialIcon name={name ?? ''} size={size} color={color} />
        )}
      </View>
    </Ripple>
  );
}

/** Only Android draws a spinner of any size. */
function spinnerSize(iconSize: number) {
  if (platformName() === 'android') return iconSize;
  return iconSize > 40 ? 'large' : 'small';
}
