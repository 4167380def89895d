import type { TextStyle, ViewStyle } from 'react-native';

export type OptionValue = string | number;

interface DropDownOption {
  value: OptionValue;
  label: string;
}

export interface DropDownProps {
  options: DropDownOption[];
  /** One of the options' values. */
  value: OptionValue;
  onChange(value: OptionValue): void;
  textStyle: TextStyle;
  /** Margins: the control itself is as high as a finger needs it. */
  style: ViewStyle;
  onFocus?(): void;
  onBlur?(): void;
  'aria-label'?: string;
}

export const DROP_DOWN_HEIGHT = 48;
