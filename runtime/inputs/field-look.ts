import type { ViewStyle } from 'react-native';
import {
  backgroundStyles,
  borderStyles,
  shadowStyles,
  textStyles,
} from '../components/object-styles';
import type { Attributes, LayoutNode } from '../types';

/** The frame that all fields share: white unless the definition says otherwise. */
export function fieldBox(attributes: Attributes, isFocused = false): ViewStyle {
  return {
    ...shadowStyles(attributes),
    ...borderStyles(attributes),
    backgroundColor: 'white',
    ...backgroundStyles(attributes),
    ...(isFocused && focusedBorder(attributes)),
    // The browser's own would lie around the text, inside the field.
    outlineStyle: 'solid',
    outlineWidth: 0,
  };
}

/** Twice as strong, without taking more room. */
function focusedBorder(attributes: Attributes): ViewStyle {
  const { borderColor, borderWidth, isInvalid } = attributes;
  const color = isInvalid ? borderColor : textStyles(attributes).color;
  return { borderColor: color, boxShadow: `0 0 0 ${borderWidth || 1}px ${String(color)}` };
}

/** The text under a field that tells what to mend. */
export const errorTextId = (fieldId: string): string => `${fieldId}-error`;

/** What a screen reader says of a field. Forms pass on the label that they draw above it. */
export function fieldAccessibility({ id, attributes = {} }: LayoutNode) {
  const { label, placeholder, isInvalid } = attributes;
  return {
    'aria-label': (label || placeholder || undefined) as string | undefined,
    ...(isInvalid && { 'aria-invalid': true, 'aria-describedby': errorTextId(id) }),
  };
}
