import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import { platformName } from '../../../platform/platform-name';
import { pressedBySpace } from '../../../platform/space-key';
import type { BaseProps } from '../../types';
import { fieldAccessibility } from '../field-look';
import { useField } from '../use-field';

/** How far around the icon a finger finds it, in points. */
const REACH = 10;

/** A box to tick. */
export function Checkbox({ object }: BaseProps) {
  const { activeColor, inactiveColor } = object.attributes ?? {};
  const { shown, enter } = useField(object.id);
  const isTicked = Boolean(shown);
  const toggle = () => enter(!isTicked);
  const isWeb = platformName() === 'web';

  return (
    <View style={object.layout as ViewStyle}>
      <Pressable
        {...fieldAccessibility(object)}
        role="checkbox"
        aria-checked={isTicked}
        hitSlop={REACH}
        onPress={toggle}
        {...pressedBySpace(toggle)}
        style={({ pressed }) => [isWeb && styles.reach, pressed && styles.pressed]}
      >
        <MaterialIcon
          name={isTicked ? 'check-box' : 'check-box-outline-blank'}
          color={isTicked ? activeColor : inactiveColor}
        />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  // Browsers know no `hitSlop`.
  reach: { padding: REACH, margin: -REACH },
  pressed: { opacity: 0.4 },
});
