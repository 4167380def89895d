import { useMemo, useState } from 'react';
import { ActivityIndicator, StyleSheet, View, type ViewStyle } from 'react-native';
import { DropDown } from '../../../platform/drop-down/DropDown';
import { DROP_DOWN_HEIGHT } from '../../../platform/drop-down/types';
import { ActionWrapper } from '../../components/ActionWrapper/ActionWrapper';
import { useBoundValue, useSavedValue } from '../../components/bound-value';
import { getOpacity, textStyles } from '../../components/object-styles';
import type { BaseProps, LayoutNode } from '../../types';
import { isMap } from '../../values/maps';
import { fieldAccessibility, fieldBox } from '../field-look';
import { useField, useInputId } from '../use-field';
import { getOptions, isListBinding, PLACEHOLDER, type SelectOption } from './select-options';

const PLACEHOLDER_COLOR = '#9e9e9e';

/** Lets people choose one of several records; its value is the id of that record. */
export function Select(props: BaseProps) {
  const { object, bindingData, listItemId } = props;
  const { attributes = {}, dataBinding } = object;
  const records = useBoundValue(attributes.select, listItemId);
  const options = useMemo(
    () => getOptions(object, records, bindingData),
    [object, records, bindingData],
  );
  const { shown: value, enter: choose } = useChoice(props);
  const isLoading = isListBinding(dataBinding) && !Array.isArray(bindingData);

  return (
    <View style={object.layout as ViewStyle}>
      <ActionWrapper
        object={object}
        bindingData={bindingData}
        style={[getOpacity(attributes), isLoading && styles.loading]}
      >
        <SelectSub object={object} options={options} value={value} onChange={choose} />
      </ActionWrapper>
      {isLoading && (
        <View style={styles.spinner}>
          <ActivityIndicator color="#999999" />
        </View>
      )}
    </View>
  );
}

/** The chosen id. Another default takes the place of what was chosen. */
function useChoice({ object, listItemId }: BaseProps) {
  const record = useSavedValue(object.attributes?.defaultValue, listItemId);
  // A relation that came without its record holds the bare id.
  return useField(useInputId(object), { newDefault: isMap(record) ? record.id : record });
}

/** The field itself: the system's drop-down in the object's frame. */
function SelectSub({
  object,
  options,
  value,
  onChange,
}: {
  object: LayoutNode;
  options: SelectOption[];
  value: unknown;
  onChange(id: string | number | null): void;
}) {
  const { attributes = {} } = object;
  const { padding = 0, height = 0, placeholderColor } = attributes;
  const [isFocused, setFocused] = useState(false);
  const chosen = options.find((option) => option.value === value)?.value ?? PLACEHOLDER;
  const textStyle = textStyles(attributes);
  return (
    <View
      style={[
        fieldBox(attributes, isFocused),
        { paddingLeft: Math.max(0, padding - 4), paddingRight: Math.max(0, padding - 8) },
      ]}
    >
      <DropDown
        {...fieldAccessibility(object)}
        options={options}
        value={chosen}
        onChange={(id) => onChange(id === PLACEHOLDER ? null : id)}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        textStyle={
          chosen === PLACEHOLDER
            ? { ...textStyle, color: placeholderColor || PLACEHOLDER_COLOR }
            : textStyle
        }
        // The control is higher than most fields: it reaches out of them, and so does a finger.
        style={{
          marginHorizontal: padding - 12,
          marginVertical: height / 2 - DROP_DOWN_HEIGHT / 2,
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  loading: { opacity: 0.5 },
  spinner: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
