import { ActivityIndicator, View } from 'react-native';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import { platformName } from '../../../platform/platform-name';
import { IconButton } from '../shared/IconButton';
import { hasLoadingStates, useBusyAction } from '../shared/loading-states';
import type { Action, HostProps } from '../shared/types';

export interface IconProps extends HostProps {
  iconName?: string;
  iconColor?: string;
  iconSize?: number;
  onPress?: Action | null;
}

/** A Material icon; with an action, it is a button that shows a spinner until the action has ended. */
export function Icon({ iconName = '', iconColor, iconSize = 24, onPress, getFlags }: IconProps) {
  const { isBusy, run } = useBusyAction(onPress);
  return (
    <View
      style={{
        width: iconSize,
        height: iconSize,
        alignItems: 'center',
        justifyContent: 'center',
      }}
    >
      {isBusy ? (
        <ActivityIndicator color={iconColor} size={spinnerSize(iconSize)} />
      ) : onPress ? (
        <IconButton
          name={iconName}
          color={iconColor}
          size={iconSize}
          onPress={hasLoadingStates(getFlags) ? run : onPress}
        />
      ) : (
        <MaterialIcon name={iconName} color={iconColor} size={iconSize} />
      )}
    </View>
  );
}

/** Only Android draws a spinner of any size. */
function spinnerSize(iconSize: number) {
  if (platformName() === 'android') return iconSize;
  return iconSize > 40 ? 'large' : 'small';
}
