/*
 * Draws a plain select without its native look and lays an arrow of its own over it. The caller
 * holds the value; a choice comes back from the browser as text and is turned into the option's
 * own value before onChange hears of it.
 */
import type { CSSProperties } from 'react';
import { StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../MaterialIcon';
import { DROP_DOWN_HEIGHT, type DropDownProps } from './types';

/** The browser's control for choosing one of several options. */
export function DropDown({ options, value, onChange, textStyle, style, ...rest }: DropDownProps) {
  const { fontSize, fontFamily, fontWeight, color } = textStyle;
  // With options 1 and 2, choosing the second brings "2" here, and onChange gets the number 2.
  const choose = (text: string) => {
    // The browser turns every value into a text.
    const option = options.find((candidate) => String(candidate.value) === text);
    if (option) onChange(option.value);
  };
  return (
    <View style={[styles.control, style]}>
      <select
        {...rest}
        value={value}
        onChange={({ target }) => choose(target.value)}
        style={{ ...look, fontSize, fontFamily, fontWeight, color } as CSSProperties}
      >
        {/* Browsers would show the first option as chosen when none is. */}
        {!options.some((option) => option.value === value) && <option hidden value={value} />}
        {options.map((option) => (
          <option key={option.value} value={option.value} style={{ color: '#000' }}>
            {option.label}
          </option>
        ))}
      </select>
      <View style={styles.arrow}>
        <MaterialIcon name="arrow-drop-down" color="#757575" />
      </View>
    </View>
  );
}

/**
 * Without the native appearance the browser's arrow is gone; the padding on the right keeps long
 * labels clear of the drawn one.
 */
const look: CSSProperties = {
  width: '100%',
  height: '100%',
  paddingLeft: 6,
  paddingRight: 28,
  border: 0,
  outline: 'none',
  background: 'none',
  appearance: 'none',
  textOverflow: 'ellipsis',
  cursor: 'pointer',
};

/**
 * The arrow lies over the select, so it lets clicks pass through to it.
 */
const styles = StyleSheet.create({
  control: { height: DROP_DOWN_HEIGHT, justifyContent: 'center' },
  arrow: { position: 'absolute', right: 4, pointerEvents: 'none' },
});
