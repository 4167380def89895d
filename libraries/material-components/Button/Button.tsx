import { StyleSheet, Text } from 'react-native';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import type { RunAction } from '../../../runtime/types';
import { BusyContent } from '../../parts/BusyContent';
import { fade } from '../../parts/colors';
import { iconLabel } from '../../parts/icon-labels';
import { useBusyAction } from '../../parts/loading-states';
import { Ripple } from '../../parts/Ripple';
import { type ButtonLook, buttonStyles } from './button-styles';

interface ButtonProps extends ButtonLook {
  action?: RunAction | null;
}

/** A text, outlined or contained button that shows a spinner until its action has ended. */
export function Button({ action, ...look }: ButtonProps) {
  const { isBusy, run } = useBusyAction(action);
  const { text, icon } = look;
  const { box, label, icon: iconLook } = buttonStyles(look);
  // An icon without a text has no label whose colour the spinner could take.
  const spinnerColor = text ? (label.color as string) : undefined;

  return (
    <Ripple
      onPress={run}
      // Screens make many buttons lower than a finger.
      hitSlop={{ top: 4, bottom: 4 }}
      rippleColor={fade(iconLook.color, 0.24)}
      aria-label={text || iconLabel(icon)}
      aria-busy={isBusy}
      style={[styles.box, box]}
    >
      <BusyContent isBusy={isBusy} spinnerColor={spinnerColor} style={{ gap: box.gap }}>
        {icon ? (
          <MaterialIcon
            name={icon}
            size={iconLook.size}
            color={iconLook.color}
            style={{ marginLeft: iconLook.marginLeft }}
          />
        ) : null}
        {text ? (
          <Text numberOfLines={1} style={[styles.label, label]}>
            {text}
          </Text>
        ) : null}
      </BusyContent>
    </Ripple>
  );
}

const styles = StyleSheet.create({
  box: { justifyContent: 'center' },
  label: { flexShrink: 1, textAlign: 'center' },
});
