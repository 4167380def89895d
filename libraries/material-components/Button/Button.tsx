import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import { fade } from '../shared/colors';
import { iconLabel } from '../shared/icon-labels';
import { useBusyAction } from '../shared/loading-states';
import { Ripple } from '../shared/Ripple';
import type { Action } from '../shared/types';
import { type ButtonLook, buttonStyles } from './button-styles';

export interface ButtonProps extends ButtonLook {
  action?: Action | null;
}

/** A text, outlined or contained button that shows a spinner until its action has ended. */
export function Button({ action, ...look }: ButtonProps) {
  const { isBusy, run } = useBusyAction(action);
  const { text, icon } = look;
  const { box, label, icon: iconLook } = buttonStyles(look);

  return (
    <Ripple
      onPress={run}
      disabled={isBusy}
      rippleColor={fade(iconLook.color, 0.24)}
      aria-label={text || iconLabel(icon)}
      style={[styles.box, box]}
    >
      {/* The blanked label keeps its room: a button that sizes itself stays as wide as it was. */}
      <View style={styles.row}>
        <View style={[styles.content, { gap: box.gap }, isBusy && styles.blanked]}>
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
        </View>
        {isBusy && (
          <ActivityIndicator
            size="small"
            // An icon without a text has no label whose colour the spinner could take.
            color={text ? label.color : undefined}
            style={StyleSheet.absoluteFill}
          />
        )}
      </View>
    </Ripple>
  );
}

const styles = StyleSheet.create({
  box: { justifyContent: 'center' },
  row: { flexGrow: 1, justifyContent: 'center' },
  content: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  blanked: { opacity: 0 },
  label: { flexShrink: 1, textAlign: 'center' },
});
