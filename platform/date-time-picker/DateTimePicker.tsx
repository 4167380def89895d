import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { useEffect } from 'react';
import type { DateTimePickerProps } from './types';

/** The system's dialogs, one for the day and then one for the time of day. */
export function DateTimePicker(props: DateTimePickerProps) {
  const { isVisible } = props;
  // biome-ignore lint/correctness/useExhaustiveDependencies: an open dialog goes on as it was opened.
  useEffect(() => {
    if (isVisible) ask(props);
  }, [isVisible]);
  return null;
}

function ask({ date, mode, onConfirm, onCancel }: DateTimePickerProps): void {
  const open = (part: 'date' | 'time', value: Date, onValueChange: (value: Date) => void) =>
    DateTimePickerAndroid.open({
      mode: part,
      value,
      is24Hour: false,
      onValueChange: (_event, picked) => onValueChange(picked),
      onDismiss: onCancel,
    });
  open('date', date, (day) => {
    if (mode === 'date') onConfirm(day);
    else open('time', day, onConfirm);
  });
}
