import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, type ViewStyle } from 'react-native';
import { useStore } from 'react-redux';
import { DateTimePicker } from '../../../platform/date-time-picker/DateTimePicker';
import { dismissKeyboard } from '../../../platform/keyboard';
import { platformName } from '../../../platform/platform-name';
import { evaluateBinding } from '../../bindings/evaluation';
import { ActionWrapper } from '../../components/ActionWrapper/ActionWrapper';
import { evaluateSafely } from '../../components/evaluate-safely';
import { getOpacity, textStyles } from '../../components/object-styles';
import { bindingTypes } from '../../constants';
import { useServices } from '../../context/services';
import type { BaseProps, Binding, RootState } from '../../types';
import { useInput, useUpdate } from '../connect-input';
import { fieldAccessibility, fieldBox } from '../field-look';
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
 * The stored date, which outlives its screen. A default is applied once, and again after a reset: one
 * that moves on with the clock must not replace what was picked.
 */
function usePickedDate({ object, bindingData, listItemId }: BaseProps) {
  const { id, dataBinding, attributes = {} } = object;
  const services = useServices();
  const store = useStore<RootState>();
  const { value, changeValue, setDefaultValue } = useInput(id);
  const isBound = (dataBinding as Partial<Binding>)?.bindingType === bindingTypes.SET_DATE;
  const boundDate = isBound ? bindingData : undefined;

  const applyDefault = () => {
    const context = { ...services, listItemId, state: store.getState() };
    const date = evaluateSafely(() => evaluateBinding(attributes.defaultDate, context));
    setDefaultValue(date || boundDate || '');
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: only what holds at the first drawing.
  useEffect(applyDefault, []);

  useUpdate({ value, boundDate }, (previous) => {
    if (!value && value !== previous.value) applyDefault();
    if (boundDate && boundDate !== previous.boundDate) setDefaultValue(boundDate);
  });

  const change = (date: Date) => {
    const stored = toStoredDate(date, attributes.datePickerStyle);
    if (stored) changeValue(stored);
  };
  return [value, change] as const;
}

const styles = StyleSheet.create({
  field: { justifyContent: 'center' },
  placeholder: { color: PLACEHOLDER_COLOR },
});
