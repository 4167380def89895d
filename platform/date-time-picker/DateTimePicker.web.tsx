import dayjs from 'dayjs';
import { type CSSProperties, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { BrowserDialog } from '../BrowserDialog';
import type { DateTimePickerProps } from './types';

const kinds = {
  date: { type: 'date', format: 'YYYY-MM-DD', title: 'Pick a date' },
  datetime: { type: 'datetime-local', format: 'YYYY-MM-DDTHH:mm', title: 'Pick a date and time' },
};

/** A dialog around the browser's own field for dates. */
export function DateTimePicker({ isVisible, ...props }: DateTimePickerProps) {
  return isVisible ? <PickerDialog {...props} /> : null;
}

function PickerDialog({
  date,
  mode,
  onConfirm,
  onCancel,
  title = kinds[mode].title,
}: Omit<DateTimePickerProps, 'isVisible'>) {
  const { type, format } = kinds[mode];
  const [text, setText] = useState(() => dayjs(date).format(format));
  // Whoever types a year in two digits means this century: browsers take it for the first one.
  const picked = dayjs(text.replace(/^00/, '20'));
  const isComplete = picked.isValid();
  const confirm = () => {
    if (isComplete) onConfirm(picked.toDate());
  };
  return (
    <BrowserDialog role="dialog" label={title} maxWidth={320} onClose={onCancel}>
      <View style={styles.content}>
        <Text style={styles.title}>{title}</Text>
        <input
          type={type}
          aria-label={title}
          value={text}
          // Else a year takes six digits, and whoever types on enters the time into it.
          max={dayjs('9999-12-31T23:59').format(format)}
          required
          onChange={({ target }) => setText(target.value)}
          onKeyDown={(event) => {
            if (event.key !== 'Enter') return;
            // Else the same key could press the date, which has the focus again by then.
            event.preventDefault();
            confirm();
          }}
          // The calendar opens wherever the field is clicked, not at its small icon alone.
          onClick={({ currentTarget }) => currentTarget.showPicker?.()}
          style={field}
        />
      </View>
      <View style={styles.buttons}>
        <Pressable role="button" style={styles.button} onPress={onCancel}>
          <Text style={[styles.label, styles.cancel]}>Cancel</Text>
        </Pressable>
        <Pressable role="button" style={styles.button} onPress={confirm} disabled={!isComplete}>
          <Text style={[styles.label, !isComplete && styles.disabled]}>OK</Text>
        </Pressable>
      </View>
    </BrowserDialog>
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
  fontSize: 16,
  fontFamily: 'Roboto, system-ui, sans-serif',
};

const styles = StyleSheet.create({
  content: { gap: 16, padding: 20, paddingBottom: 12 },
  title: { fontSize: 17, fontWeight: '600', color: '#212121' },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', paddingHorizontal: 8 },
  button: { minWidth: 64, padding: 14, marginBottom: 6, alignItems: 'center' },
  label: { fontSize: 16, fontWeight: '600', color: '#1565c0' },
  cancel: { fontWeight: '400' },
  disabled: { color: '#9e9e9e' },
});
