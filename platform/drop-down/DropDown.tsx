/*
 * Holds no state: the value comes from the caller, and each choice goes straight back through
 * onChange.
 */
import { Picker } from '@react-native-picker/picker';
import { DROP_DOWN_HEIGHT, type DropDownProps, type OptionValue } from './types';

/** The system's control for choosing one of several options. */
export function DropDown({ options, value, onChange, textStyle, style, ...rest }: DropDownProps) {
  // Later styles win, so a height in textStyle or style would replace the default one.
  return (
    <Picker<OptionValue>
      {...rest}
      accessibilityLabel={rest['aria-label']}
      selectedValue={value}
      onValueChange={onChange}
      style={[{ height: DROP_DOWN_HEIGHT }, textStyle, style]}
      dropdownIconColor={textStyle.color}
    >
      {options.map((option) => (
        <Picker.Item key={option.value} {...option} style={{ fontSize: textStyle.fontSize }} />
      ))}
    </Picker>
  );
}
