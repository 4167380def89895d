import dayjs from 'dayjs';
import { type CSSProperties, useState } from 'react';
import { Modal, Pressable, StyleSheet, Text, View } from 'react-native';
import type { DateTimePickerProps } from './types';

const formats = { date: 'YYYY-MM-DD', datetime: 'YYYY-MM-DDTHH:mm' };

/** A dialog around the browser's field for dates. */
export function DateTimePicker({ isVisible, ...props }: DateTimePickerProps) {
  return (
    <Modal transparent visible={isVisible} animationType="fade" onRequestClose={props.onCancel}>
      {isVisible && <Dialog {...props} />}
    </Modal>
  );
}

function Dialog({
  date,
  mode,
  onConfirm,
  onCancel,
  title = 'Pick a date',
}: Omit<DateTimePickerProps, 'isVisible'>) {
  const [text, setText] = useState(() => dayjs(date).format(formats[mode]));
  const picked = dayjs(text);
  const confirm = () => {
    if (picked.isValid()) onConfirm(picked.toDate());
  };
  return (
    <View style={styles.window}>
      {/* Not in the order of the Tab key: Escape does the same. */}
      <Pressable style={styles.backdrop} onPress={onCancel} tabIndex={-1} aria-hidden />
      <View style={styles.card} role="dialog" aria-modal aria-label={title}>
        <Text style={styles.title}>{title}</Text>
        <input
          type={mode === 'date' ? 'date' : 'datetime-local'}
          aria-label={title}
          value={text}
          required
          onChange={({ target }) => setText(target.value)}
          onKeyDown={({ key }) => key === 'Enter' && confirm()}
          // Opens the calendar wherever the field is clicked, not at its small icon alone.
          onClick={({ currentTarget }) => currentTarget.showPicker?.()}
          style={field}
        />
        <View style={styles.buttons}>
          <Pressable role="button" style={styles.button} onPress={onCancel}>
            <Text style={[styles.label, styles.cancel]}>Cancel</Text>
          </Pressable>
          <Pressable
            role="button"
            style={styles.button}
            onPress={confirm}
            disabled={!picked.isValid()}
          >
            <Text style={[styles.label, !picked.isValid() && styles.disabled]}>OK</Text>
          </Pressable>
        </View>
      </View>
    </View>
  );
}

const field: CSSProperties = {
  boxSizing: 'border-box',
  width: '100%',
  height: 48,
  padding: '0 12px',
  border: '1px solid #bdbdbd',
  borderRadius: 8,
  background: '#fff',
  color: '#212121',
  font: '16px system-ui, sans-serif',
};

const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  card: {
    width: '100%',
    maxWidth: 320,
    padding: 20,
    gap: 16,
    borderRadius: 14,
    backgroundColor: '#fff',
    boxShadow: '0 12px 32px rgba(0, 0, 0, 0.25)',
  },
  title: { fontSize: 17, fontWeight: '600', color: '#212121' },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8, marginBottom: -8 },
  button: { minWidth: 64, padding: 12, alignItems: 'center' },
  label: { fontSize: 16, fontWeight: '600', color: '#1565c0' },
  cancel: { fontWeight: '400' },
  disabled: { color: '#9e9e9e' },
});
