import { View } from 'react-native';
import type { AutosaveInput, RunAction } from '../../../runtime/types';
import { IconButton } from '../../parts/IconButton';
import { iconLabel } from '../../parts/icon-labels';
import { useToggledValue } from './use-toggled-value';

export interface IconToggleProps {
  input?: AutosaveInput<boolean> | null;
  activeIcon?: string;
  inactiveIcon?: string;
  label?: string;
  subject?: string;
  activeColor?: string;
  inactiveColor?: string;
  toggleSize?: number;
  /** Run after switching on, after switching off, and after both. */
  activeActions?: RunAction | null;
  inactiveActions?: RunAction | null;
  clickActions?: RunAction | null;
}

/** An icon that switches a stored value on and off. */
export function IconToggle({
  input,
  activeIcon,
  inactiveIcon = 'check-box-outline-blank',
  activeColor,
  inactiveColor = '#bbbbbb',
  // Only the state of a switch changes, not what it is called.
  label = iconLabel(activeIcon),
  subject,
  toggleSize = 24,
  ...actions
}: IconToggleProps) {
  const { value: isOn, toggle } = useToggledValue(input, actions);
  return (
    <View
      style={{
        width: 2 * toggleSize,
        height: 2 * toggleSize,
        margin: -12,
        alignItems: 'center',
        justifyContent: 'center',
      }}
    >
      <IconButton
        name={isOn ? activeIcon : inactiveIcon}
        label={label}
        subject={subject}
        color={isOn ? activeColor : inactiveColor}
        waveColor={activeColor}
        size={toggleSize}
        onPress={toggle}
        checked={isOn}
      />
    </View>
  );
}
