/*
 * Draws one icon slot of an app bar: a toggle, a spinner or a plain icon button. The toggle case
 * is tested first, so a toggle slot shows no spinner of this component even while the hook reports
 * busy. A plain button gets the hook's `run` when the flags have loading states; otherwise it gets
 * the raw action, which bypasses the hook.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { IconToggle, type IconToggleProps } from '../IconToggle/IconToggle';
import { IconButton } from '../shared/IconButton';
import { hasLoadingStates, useBusyAction } from '../shared/loading-states';
import type { Action, GetFlags } from '../shared/types';

export interface BarIconSettings extends IconToggleProps {
  enabled?: boolean;
  icon?: string;
  /** "toggle" makes the icon switch the value of `input`. */
  iconType?: string;
  action?: Action | null;
}

interface BarIconProps {
  settings?: BarIconSettings;
  color: string;
  getFlags?: GetFlags;
}

/** One of the icons of an app bar. */
export function BarIcon({ settings = {}, color, getFlags }: BarIconProps) {
  const { enabled, icon, iconType, action } = settings;
  const { isBusy, run } = useBusyAction(action);
  // This return has to stay below the hook, since React needs the same hooks in each render, also
  // while the icon is off.
  if (!enabled) return null;

  return (
    <View style={styles.box}>
      {iconType === 'toggle' ? (
        <View style={styles.toggle}>
          <IconToggle {...settings} />
        </View>
      ) : isBusy ? (
        <ActivityIndicator size="small" color={color} />
      ) : (
        <IconButton name={icon} color={color} onPress={hasLoadingStates(getFlags) ? run : action} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  /** An icon of 24 points with 12 points to either side. */
  box: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  toggle: { padding: 12 },
});
