import { ActivityIndicator, type StyleProp, View, type ViewStyle } from 'react-native';
import { IconToggle, type IconToggleProps } from '../IconToggle/IconToggle';
import { IconButton } from '../shared/IconButton';
import { hasLoadingStates, useBusyAction } from '../shared/loading-states';
import type { Action, GetFlags } from '../shared/types';

/** The settings of an icon that acts for one item of a list. */
export interface IconSettings extends IconToggleProps {
  enabled?: unknown;
  /** "toggle" for a switch; "icon", or nothing, for an icon that runs an action. */
  iconType?: string;
  icon?: string;
  onPress?: Action | null;
}

interface ItemIconProps {
  settings: IconSettings;
  color?: string;
  getFlags?: GetFlags;
  style?: StyleProp<ViewStyle>;
}

/** A switch, or an icon whose place a spinner takes while its action runs. */
export function ItemIcon({ settings, color, getFlags, style }: ItemIconProps) {
  const { isBusy, run } = useBusyAction(settings.onPress);

  if (settings.iconType === 'toggle') {
    return (
      <View style={[box, style]}>
        <IconToggle {...settings} />
      </View>
    );
  }
  if (isBusy && hasLoadingStates(getFlags)) {
    return (
      <View style={[box, style]}>
        <ActivityIndicator color={color} />
      </View>
    );
  }
  return (
    <IconButton name={settings.icon} color={color} onPress={run} style={{ container: style }} />
  );
}

const box: ViewStyle = { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' };
