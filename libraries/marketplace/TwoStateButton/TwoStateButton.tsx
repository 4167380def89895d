import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import type { AutosaveInput, RunAction, TextStyles } from '../../../runtime/types';
import { BusyContent } from '../../parts/BusyContent';
import { useBusyAction } from '../../parts/loading-states';

/** What the button has for each of its two states. */
interface StateSettings {
  text: string;
  /** "contained", "outlined" or "text". */
  variant: string;
  buttonColor: string;
  /** The colour of text and icon on a contained button; elsewhere they have the button's colour. */
  textColor: string;
  icon: string | null;
  padding: number;
  shadow: boolean;
  rounded: number;
  actions: RunAction | null;
}

type State = 'active' | 'inactive';
type SettingsOf<Name extends State> = {
  [Key in keyof StateSettings as `${Name}${Capitalize<Key>}`]?: StateSettings[Key];
};

export interface TwoStateButtonProps extends SettingsOf<'active'>, SettingsOf<'inactive'> {
  /** True while the button is active. */
  input?: AutosaveInput<boolean>;
  /** A tap writes the opposite value before the actions run. */
  isToggle?: boolean;
  /** Run on every tap, after the actions of the state in which the button was tapped. */
  clickAction?: RunAction | null;
  styles?: TextStyles<'activeText' | 'inactiveText'>;
}

/** A button with one look and one action group for each value of a stored flag. */
export function TwoStateButton({
  input,
  isToggle = false,
  clickAction,
  styles: textStyles = { activeText: DEFAULT_TEXT, inactiveText: DEFAULT_TEXT },
  ...settings
}: TwoStateButtonProps) {
  const isActive = Boolean(input?.value);
  const state = isActive ? 'active' : 'inactive';
  const { text, variant, buttonColor, textColor, icon, padding, shadow, rounded, actions } =
    settingsOf(settings, state);
  const color = variant === 'contained' ? textColor : buttonColor;

  const { isBusy, run } = useBusyAction(async () => {
    // Not awaited: the state's actions write the same relation side by side.
    if (isToggle) input?.onChange?.(!isActive);
    const outcomes = [await actions?.(), await clickAction?.()];
    return !outcomes.includes(false);
  });

  return (
    <TouchableOpacity
      role="button"
      activeOpacity={0.8}
      // Screens make this button lower than a finger.
      hitSlop={{ top: 12, bottom: 12 }}
      aria-busy={isBusy}
      onPress={run}
      style={[
        styles.box,
        { paddingVertical: padding, borderRadius: rounded },
        variant === 'contained' && { backgroundColor: buttonColor },
        variant === 'outlined' && { borderWidth: 0.5, borderColor: buttonColor },
        shadow && styles.shadow,
      ]}
    >
      <BusyContent isBusy={isBusy} spinnerColor={color}>
        {icon ? <MaterialIcon name={icon} size={24} color={color} /> : null}
        <Text
          numberOfLines={1}
          style={[textStyles[`${state}Text`], styles.label, { color, marginLeft: icon ? 5 : 0 }]}
        >
          {text}
        </Text>
      </BusyContent>
    </TouchableOpacity>
  );
}

const DEFAULT_TEXT = { fontSize: 16, fontWeight: 500 } as const;

const DEFAULTS: Omit<StateSettings, 'text'> = {
  variant: 'contained',
  buttonColor: '#00A898',
  textColor: '#fff',
  icon: null,
  padding: 14,
  shadow: true,
  rounded: 30,
  actions: null,
};

function settingsOf(props: TwoStateButtonProps, state: State): StateSettings {
  const text = state === 'active' ? 'Active Button' : 'Inactive Button';
  const settings: StateSettings = { ...DEFAULTS, text };
  for (const key of Object.keys(settings) as (keyof StateSettings)[]) {
    const name = `${state}${key[0].toUpperCase()}${key.slice(1)}` as keyof TwoStateButtonProps;
    if (props[name] !== undefined) Object.assign(settings, { [key]: props[name] });
  }
  return settings;
}

const styles = StyleSheet.create({
  box: { paddingHorizontal: 20, justifyContent: 'center' },
  shadow: { boxShadow: '0px 2px 3.84px rgba(0, 0, 0, 0.25)' },
  label: { letterSpacing: 0.85 },
});
