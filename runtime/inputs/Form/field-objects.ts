/*
 * Turns field definitions into layout nodes that can be drawn like any other object. getInputProps
 * combines the look shared by the form's inputs with what getKind adds for the type of data; the
 * latter is spread last, so an upload's own height replaces the computed one. Checkboxes have a
 * builder of their own, because they take their colours from the submit button and the input
 * borders.
 */
import type { DataType, InputType, ObjectType } from '../../constants';
import { bindingTypes, dataTypes, fields, inputTypes, objectTypes } from '../../constants';
import type { Attributes, LayoutNode } from '../../types';
import { contrastRatio, parseColor } from '../../values/color-space';
import { determineImagePickerHeight } from '../ImageUpload/image-height';
import {
  type FieldDefinition,
  getDefinition,
  getFieldKey,
  getValueKey,
  isRelation,
} from './form-definition';

/** The objects that a form makes of its fields: labels, and inputs of the kind that the data call for. */

const FILE_HEIGHT = 80;
const MULTILINE_HEIGHT = 80;
const LINE_HEIGHT = 1.3;

const WHITE = { r: 255, g: 255, b: 255, a: 1 };
/**
 * The lowest contrast ratio at which the accent colour is still used.
 */
const READABLE_CONTRAST = 3;

/**
 * The form's label styles come last and so override the defaults before them.
 */
export function getLabelProps(form: LayoutNode, field: FieldDefinition): LayoutNode {
  return {
    id: `${getFieldKey(form, field)}-label`,
    type: objectTypes.LABEL,
    layout: { flex: 1 },
    attributes: {
      fontSize: 14,
      fontFamily: '@body',
      color: '#000',
      text: field.label,
      ...getDefinition(form).fieldStyles?.labels,
    },
  };
}

/** The look that all inputs of the form share. */
export function getInputStyles(form: LayoutNode): Attributes {
  const { fieldStyles } = getDefinition(form);
  // The font family is set after the spread: one given among the input styles is ignored in favour
  // of the form's.
  return { ...fieldStyles?.inputs, fontFamily: fieldStyles?.fontFamily ?? '@body' };
}

export function getInputProps(
  form: LayoutNode,
  field: FieldDefinition,
  hasError: boolean,
  isPlacedOnPhone = false,
): LayoutNode {
  const inputs = getInputStyles(form);
  // A padding of 0 counts as 0 in the height, but the padding attribute turns it into 10.
  const { fontSize = 16, padding = 10 } = inputs;
  // The type belongs on the node itself; the remaining settings go into its attributes.
  const { type, ...settings } = getKind(form, field, inputs);
  // A field that says false stays on one line even if the form's styles ask for several.
  const multiline = field.multiline ?? inputs.multiline;

  return {
    id: getValueKey(form, field),
    type,
    ...(isRelation(field.type) &&
      field.binding && {
        dataBinding: { ...field.binding, bindingType: bindingTypes.LIST },
      }),
    layout: { marginTop: isPlacedOnPhone ? 20 : 10 },
    attributes: {
      borderWidth: 1,
      ...inputs,
      fontSize,
      multiline,
      borderColor: hasError ? (inputs.errorColor ?? 'red') : (inputs.borderColor ?? '#ddd'),
      borderStyle: 'solid',
      borderRadius: inputs.borderRadius ?? 4,
      placeholder: field.placeholder,
      padding: inputs.padding || 10,
      height: multiline ? MULTILINE_HEIGHT : fontSize * LINE_HEIGHT + 2 * padding,
      width: getDefinition(form).width,
      backgroundStyle: 'color',
      icon: field.icon,
      label: field.label,
      isInvalid: hasError,
      ...settings,
    },
  };
}

/** The type of the input, and what it needs beside the common settings. */
function getKind(
  form: LayoutNode,
  { type, fieldId, datePickerStyle }: FieldDefinition,
  inputs: Attributes,
): Attributes & { type: ObjectType } {
  // Has to come before the switch: a relation's type is an object and would otherwise end up as a
  // plain text input.
  if (isRelation(type)) return { type: objectTypes.SELECT };
  switch (type) {
    case dataTypes.DATE:
      return { type: objectTypes.DATE_PICKER };
    case dataTypes.DATE_ONLY:
      // Without a style of its own the picker gets the type itself, which tells it apart from a
      // picker for full dates.
      return { type: objectTypes.DATE_PICKER, datePickerStyle: datePickerStyle ?? type };
    case dataTypes.IMAGE:
      return {
        type: objectTypes.IMAGE_UPLOAD,
        imageUploadType: 'fullWidth',
        color: getAccentColor(inputs),
        height: determineImagePickerHeight(form),
      };
    case dataTypes.FILE:
      return {
        type: objectTypes.FILE_UPLOAD,
        color: getAccentColor(inputs) ?? '#6200f3',
        height: FILE_HEIGHT,
      };
    case dataTypes.LOCATION:
      return { type: objectTypes.LOCATION_INPUT };
    default:
      return { type: objectTypes.INPUT, inputType: getInputType(type, fieldId) };
  }
}

/** Links stand out in the accent colour, unless it is too pale to be read. */
function getAccentColor({ accentColor, backgroundColor, color }: Attributes): string | undefined {
  const accent = parseColor(accentColor);
  const background = parseColor(backgroundColor) ?? WHITE;
  // An accent that cannot be parsed passes as readable and is returned as it stands. If it is
  // missing, the file input falls back to its own default. A white accent on the white default
  // background has a ratio of 1, below 3, so the text colour is used instead.
  const isReadable = !accent || contrastRatio(accent, background) >= READABLE_CONTRAST;
  return isReadable ? accentColor : color;
}

function getInputType(type: DataType, fieldId: string): InputType | undefined {
  if (type === dataTypes.PASSWORD) return inputTypes.PASSWORD;
  if (type === dataTypes.NUMBER) return inputTypes.NUMBER;
  // There is no data type for addresses here, so the field's id decides.
  return fieldId === fields.EMAIL ? inputTypes.EMAIL : undefined;
}

/**
 * The id is the plain field key. For a boolean, getValueKey would give the same, since only
 * relations can have another key.
 */
export function getCheckboxProps(
  form: LayoutNode,
  field: FieldDefinition,
  hasError: boolean,
): LayoutNode {
  const { submitButton, fieldStyles } = getDefinition(form);
  return {
    id: getFieldKey(form, field),
    type: objectTypes.CHECKBOX,
    layout: { marginRight: 10 },
    attributes: {
      activeColor: submitButton?.backgroundColor ?? '#6200ee',
      inactiveColor: fieldStyles?.inputs?.borderColor ?? '#ccc',
      label: field.label,
      isInvalid: hasError,
    },
  };
}
