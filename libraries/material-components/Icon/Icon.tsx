import { View } from 'react-native';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import type { HostProps, RunAction } from '../../../runtime/types';
import { ActionIcon } from '../../parts/ActionIcon';

interface IconProps extends HostProps {
  iconName?: string;
  /** What a tap does, for those who do not see the icon. */
  label?: string;
  iconColor?: string;
  iconSize?: number;
  onPress?: RunAction | null;
}

/** A Material icon; with an action, it is a button. */
export function Icon({
  iconName = '',
  label,
  iconColor,
  iconSize = 24,
  onPress,
  getFlags,
}: IconProps) {
  const look = { name: iconName, color: iconColor, size: iconSize };
  return (
    <View
      style={{ width: iconSize, height: iconSize, alignItems: 'center', justifyContent: 'center' }}
    >
      {onPress ? (
        <ActionIcon {...look} label={label} action={onPress} getFlags={getFlags} />
      ) : (
        <MaterialIcon {...look} />
      )}
    </View>
  );
}
