import { useRef, useState } from 'react';
import { TextInput, type TextInputProps, type TextStyle, type ViewStyle } from 'react-native';
import { platformName } from '../../../platform/platform-name';
import { ActionWrapper } from '../../components/ActionWrapper/ActionWrapper';
import { getOpacity, textStyles } from '../../components/object-styles';
import { type InputType, inputTypes } from '../../constants';
import type { Attributes, BaseProps } from '../../types';
import { fieldAccessibility, fieldBox } from '../field-look';
import { useAutoFocus } from '../use-auto-focus';
import { useTypedText } from './use-typed-text';

const LINE_HEIGHT = 1.25;

/** How the keyboard treats each kind of text. One-time codes keep it from proposing passwords. */
const kinds: Partial<Record<InputType, TextInputProps>> = {
  [inputTypes.DEFAULT]: { autoCapitalize: 'sentences' },
  [inputTypes.EMAIL]: {
    keyboardType: 'email-address',
    autoComplete: 'email',
    textContentType: 'oneTimeCode',
    autoCorrect: false,
  },
  [inputTypes.PASSWORD]: {
    secureTextEntry: true,
    textContentType: 'oneTimeCode',
    autoCorrect: false,
  },
};

/** A field for text, numbers, addresses or passwords. */
export function Input(props: BaseProps) {
  const { object, bindingData, onEnter } = props;
  const { attributes = {} } = object;
  const { multiline, placeholder, placeholderColor, inputType } = attributes;
  const field = useRef<TextInput>(null);
  const [isFocused, setFocused] = useState(false);
  const { text, type, storeNow } = useTypedText(props);
  useAutoFocus(object, () => field.current?.focus());
  const { textContentType, ...kind } = kinds[inputType as InputType] ?? {};

  return (
    <ActionWrapper
      object={object}
      bindingData={bindingData}
      style={[object.layout as ViewStyle, getOpacity(attributes)]}
    >
      <TextInput
        ref={field}
        autoCapitalize="none"
        {...kind}
        {...(platformName() === 'ios' && { textContentType })}
        {...fieldAccessibility(object)}
        style={inputStyle(attributes, isFocused)}
        value={text}
        placeholder={placeholder}
        placeholderTextColor={placeholderColor || '#a9a9a9'}
        multiline={multiline}
        returnKeyType={multiline ? 'default' : 'done'}
        underlineColorAndroid="transparent"
        onChangeText={type}
        onFocus={() => setFocused(true)}
        onBlur={() => {
          setFocused(false);
          storeNow();
        }}
        onSubmitEditing={multiline ? undefined : onEnter}
      />
    </ActionWrapper>
  );
}

function inputStyle(attributes: Attributes, isFocused: boolean): TextStyle[] {
  const { height, padding, fontSize, multiline } = attributes;
  return [
    textStyles(attributes),
    {
      height,
      paddingLeft: padding,
      paddingRight: padding,
      paddingTop: multiline ? padding : 0,
      paddingBottom: multiline ? padding : 0,
      lineHeight: fontSize * LINE_HEIGHT,
    },
    multiline ? { textAlignVertical: 'top' } : {},
    fieldBox(attributes, isFocused),
  ];
}
