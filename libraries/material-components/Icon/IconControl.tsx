import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { HostProps, RunAction } from '../../../runtime/types';
import { ActionIcon } from '../../parts/ActionIcon';
import { IconToggle, type IconToggleProps } from '../IconToggle/IconToggle';

/** The settings of an icon in a bar, or of one that acts for an item of a list. */
export interface IconSettings extends IconToggleProps {
  enabled?: unknown;
  /** "toggle" for a switch; "icon", or nothing, for an icon that runs an action. */
  iconType?: string;
  icon?: string;
  /** What the icon does, for those who do not see it. */
  label?: string;
  onPress?: RunAction | null;
}

interface IconControlProps {
  settings: IconSettings;
  /** The record that the icon belongs to, as people call it. */
  subject?: string;
  color?: string;
  getFlags?: HostProps['getFlags'];
  style?: StyleProp<ViewStyle>;
}

/** An icon that runs an action, or a switch, whichever its settings ask for. */
export function IconControl({ settings, subject, color, getFlags, style }: IconControlProps) {
  const { iconType, icon, label, onPress } = settings;
  if (iconType === 'toggle') {
    return (
      <View style={[styles.toggle, style]}>
        <IconToggle {...settings} subject={subject} />
      </View>
    );
  }
  return (
    <ActionIcon
      name={icon}
      label={label}
      subject={subject}
      color={color}
      action={onPress}
      getFlags={getFlags}
      style={style}
    />
  );
}

const styles = StyleSheet.create({
  /** As large as the touch target of an icon. */
  toggle: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
});
