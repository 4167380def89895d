/*
 * Keeps only whether the sheet is open; the chosen value stays with the caller. The field's text
 * is looked up among the options at each render. A tap on the field opens the sheet, and the
 * backdrop, the Done button and the system's own request to close all shut it through the same
 * function. Turning the wheel calls onChange at once, so closing neither confirms nor undoes a
 * choice.
 */
import { Picker } from '@react-native-picker/picker';
import { useState } from 'react';
import { Modal, Pressable, StyleSheet, Text, View } from 'react-native';
import { MaterialIcon } from '../MaterialIcon';
import { DROP_DOWN_HEIGHT, type DropDownProps, type OptionValue } from './types';

/** Shows the chosen option; a tap brings up the system's wheel, which is too high for a field. */
export function DropDown({ options, value, onChange, textStyle, style, ...rest }: DropDownProps) {
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  // Compared strictly: a value of 2 does not find an option with '2'. Without a match the field
  // stays empty but can still be opened.
  const chosen = options.find((option) => option.value === value);
  return (
    <>
      <Pressable
        role="combobox"
        aria-label={rest['aria-label']}
        aria-expanded={isOpen}
        accessibilityValue={{ text: chosen?.label }}
        onPress={() => setOpen(true)}
        style={[styles.control, style]}
      >
        <Text numberOfLines={1} style={[textStyle, styles.text]}>
          {chosen?.label}
        </Text>
        <MaterialIcon name="arrow-drop-down" color={String(textStyle.color)} />
      </Pressable>
      <Modal
        transparent
        visible={isOpen}
        animationType="slide"
        supportedOrientations={['portrait', 'landscape']}
        onRequestClose={close}
      >
        <Pressable style={styles.backdrop} onPress={close} accessible={false} />
        <View style={styles.sheet} accessibilityViewIsModal>
          <Pressable role="button" onPress={close} style={styles.done}>
            <Text style={styles.doneText}>Done</Text>
          </Pressable>
          <Picker<OptionValue> selectedValue={value} onValueChange={onChange}>
            {options.map((option) => (
              <Picker.Item key={option.value} {...option} />
            ))}
          </Picker>
        </View>
      </Modal>
    </>
  );
}

/**
 * The backdrop's flex takes all the height above the sheet, which keeps the sheet at the bottom
 * edge. The text's flex does the same sideways for the arrow.
 */
const styles = StyleSheet.create({
  control: {
    flexDirection: 'row',
    alignItems: 'center',
    height: DROP_DOWN_HEIGHT,
    paddingHorizontal: 6,
  },
  text: { flex: 1 },
  backdrop: { flex: 1 },
  sheet: {
    paddingBottom: 24,
    backgroundColor: '#fff',
    boxShadow: '0 -4px 16px rgba(0, 0, 0, 0.2)',
  },
  done: { alignSelf: 'flex-end', padding: 16 },
  doneText: { color: '#007aff', fontSize: 17, fontWeight: '600' },
});
