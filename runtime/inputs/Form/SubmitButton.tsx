/*
 * Draws the button that sends a form, with defaults for whatever its definition leaves out. The
 * two flags differ: submitting dims the button, shows the spinner and sets aria-busy, while only
 * disabled stops presses. During a plain submission the button therefore still calls onSubmit,
 * which has to cope with repeated taps.
 */
import {
  ActivityIndicator,
  Pressable,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { platformName } from '../../../platform/platform-name';
import { normalizeFontFamily, translateFontWeight } from '../../branding/fonts';
import { getShadowStyles } from '../../branding/styles';
import { useServices } from '../../context/services';
import type { SubmitButtonDefinition } from './form-definition';

/**
 * Multiplies the font size to give the text's share of the button's height.
 */
const LINE_HEIGHT = 1.4;

export function SubmitButton({
  onSubmit,
  submitting,
  disabled,
  ...definition
}: SubmitButtonDefinition & { onSubmit(): void; submitting: boolean; disabled: boolean }) {
  const { branding } = useServices().getApp();
  const {
    text,
    color = '#fff',
    backgroundColor = '#6200ee',
    borderColor = '#999',
    borderWidth = 0,
    borderRadius = 4,
    shadow,
    fontSize = 14,
    fontWeight = 400,
    fontFamily = '@body',
    padding = 10,
  } = definition;

  // The height is computed from font size and padding: the defaults give 14 * 1.4 + 2 * 10 = 39.6.
  const box: ViewStyle = {
    ...getShadowStyles(shadow),
    backgroundColor,
    borderRadius,
    borderWidth,
    borderColor,
    height: fontSize * LINE_HEIGHT + 2 * padding,
    opacity: submitting ? 0.5 : 1,
  };
  // The weight goes into the choice of the font family on every platform. Android gets no
  // fontWeight besides, so there the family alone carries it.
  const textStyle: TextStyle = {
    color,
    fontSize,
    fontFamily: normalizeFontFamily(fontFamily, branding, { fontWeight }),
    ...(platformName() !== 'android' && {
      fontWeight: translateFontWeight(fontWeight, fontFamily, branding) as TextStyle['fontWeight'],
    }),
  };
  return (
    <Pressable
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      role="button"
      aria-busy={submitting}
      disabled={disabled}
      onPress={onSubmit}
    >
      <View style={[styles.box, box]}>
        <Text style={[styles.text, textStyle]}>{text || 'SAVE'}</Text>
      </View>
      {submitting && (
        <View style={styles.spinner}>
          <ActivityIndicator color="#999999" />
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { marginTop: 35 },
  pressed: { opacity: 0.7 },
  box: { alignItems: 'center', justifyContent: 'center' },
  text: { textAlign: 'center' },
  spinner: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
