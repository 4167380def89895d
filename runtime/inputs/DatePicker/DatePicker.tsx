import { useState } from 'react';
import { Pressable, StyleSheet, Text, type ViewStyle } from 'react-native';
import { DateTimePicker } from '../../../platform/date-time-picker/DateTimePicker';
import { dismissKeyboard } from '../../../platform/keyboard';
import { platformName } from '../../../platform/platform-name';
import { readDate } from '../../bindings/dates';
import { ActionWrapper } from '../../components/ActionWrapper/ActionWrapper';
import { useSavedValue } from '../../components/bound-value';
import { getOpacity, textStyles } from '../../components/object-styles';
import { bindingTypes } from '../../constants';
import type { BaseProps, Binding } from '../../types';
import { fieldAccessibility, fieldBox } from '../field-look';
import { useField } from '../use-field';
import { formatDate, getShownDate, getShowTime, toStoredDate } from './picked-date';

const PLACEHOLDER_COLOR = '#9e9e9e';

/** Shows a date, with or without a time of day, and lets people pick another. */
export function Picker(props: BaseProps) {
  const { object, bindingData } = props;
  const { attributes = {} } = object;
  const { datePickerStyle, height, padding } = attributes;
  const [value, change] = usePickedDate(props);
  const [isOpen, setOpen] = useState(false);
  const [isFocused, setFocused] = useState(false);
  const date = getShownDate(value, datePickerStyle);
  const text = formatDate(date, datePickerStyle);
  const { 'aria-label': label, ...accessibility } = fieldAccessibility(object);

  const open = () => {
    dismissKeyboard();
    // There is no button for taking the date that is shown.
    if (platformName() === 'ios' && !value) change(new Date());
    setOpen(true);
  };

  return (
    <ActionWrapper
      object={object}
      bindingData={bindingData}
      style={[object.layout as ViewStyle, getOpacity(attributes)]}
    >
      <Pressable
        {...accessibility}
        role="button"
        aria-label={label && `${label}, ${text}`}
        onPress={open}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={[
          styles.field,
          { minHeight: height, paddingLeft: padding },
          fieldBox(attributes, isFocused),
        ]}
      >
        {/* In large letters it takes two lines: cut, it would lose the time of day. */}
        <Text style={[textStyles(attributes), !value && styles.placeholder]}>{text}</Text>
      </Pressable>
      <DateTimePicker
        isVisible={isOpen}
        date={date}
        mode={getShowTime(datePickerStyle) ? 'datetime' : 'date'}
        title={label}
        onChange={change}
        onCancel={() => setOpen(false)}
        onConfirm={(picked) => {
          setOpen(false);
          change(picked);
        }}
      />
    </ActionWrapper>
  );
}

/**
 * A default that moves on with the clock must not replace what was picked. What was offered first stays, too,
 * until that time has passed.
 */
function usePickedDate({ object, bindingData, listItemId }: BaseProps) {
  const { id, dataBinding, attributes = {} } = object;
  const defaultDate = useSavedValue(attributes.defaultDate, listItemId);
  const isBound = (dataBinding as Partial<Binding>)?.bindingType === bindingTypes.SET_DATE;
  const { shown, enter } = useField(id, {
    newDefault: defaultDate || (isBound && bindingData) || undefined,
    rule: isBound ? 'always' : (stored) => (readDate(stored) < Date.now() ? 'untouched' : 'once'),
  });

  const change = (date: Date) => {
    const stored = toStoredDate(date, attributes.datePickerStyle);
    if (stored) enter(stored);
  };
  return [shown, change] as const;
}

const styles = StyleSheet.create({
  field: { justifyContent: 'center' },
  placeholder: { color: PLACEHOLDER_COLOR },
});
