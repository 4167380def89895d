/*
 * Shows the system's inline calendar in a transparent modal, on a card above a dimmed backdrop.
 * Each picked value goes straight to `onChange`; there is no confirming step, so `onConfirm` is
 * not used here. `onCancel` only asks the parent to set `isVisible` to false, and takes back
 * nothing that was already reported.
 */
import SystemPicker from '@react-native-community/datetimepicker';
import { Modal, Pressable, StyleSheet, View } from 'react-native';
import type { DateTimePickerProps } from './types';

/**
 * By `mode`: the row for the time of day gets 25 points more.
 */
const HEIGHTS = { date: 300, datetime: 325 };

/** The system's calendar on a card. Every choice counts at once; a tap beside the card closes it. */
export function DateTimePicker({ isVisible, date, mode, onChange, onCancel }: DateTimePickerProps) {
  return (
    <Modal
      transparent
      visible={isVisible}
      animationType="fade"
      supportedOrientations={['portrait', 'landscape']}
      onRequestClose={onCancel}
    >
      <View style={styles.window}>
        <Pressable style={styles.backdrop} onPress={onCancel} role="button" aria-label="Close" />
        <View style={styles.card}>
          <SystemPicker
            value={date}
            mode={mode}
            display="inline"
            locale="en-US"
            style={[styles.picker, { height: HEIGHTS[mode] }]}
            onValueChange={(_event, picked) => onChange(picked)}
          />
        </View>
      </View>
    </Modal>
  );
}

/**
 * The card's 300 points less a margin of 8 on either side leave 284 for the calendar.
 */
const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  card: { width: 300, paddingTop: 8, borderRadius: 14, backgroundColor: '#fff' },
  picker: { marginHorizontal: 8 },
});
