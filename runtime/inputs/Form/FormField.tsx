/*
 * Builds the label and input nodes of one field with the helpers from field-objects and has
 * renderObject draw them. A checkbox stands in a row before its label; other inputs come below
 * theirs. An error marks the input even without a message, and a message is drawn underneath, with
 * an id derived from the input's so that the two can be linked.
 */
import { useCallback, useMemo } from 'react';
import { type LayoutChangeEvent, StyleSheet, Text, View } from 'react-native';
import { focusNextField } from '../../../platform/field-focus';
import { platformName } from '../../../platform/platform-name';
import { normalizeFontFamily } from '../../branding/fonts';
import { dataTypes } from '../../constants';
import type { BaseProps } from '../../types';
import { errorTextId } from '../field-look';
import { getCheckboxProps, getInputProps, getInputStyles, getLabelProps } from './field-objects';
import { type FieldDefinition, isDateField } from './form-definition';
import type { FieldError } from './validation';

interface FormFieldProps extends Pick<BaseProps, 'object' | 'app' | 'isPlaced' | 'renderObject'> {
  field: FieldDefinition;
  /**
   * Place in the form, counted from 0. Date fields get a zIndex of 100 - index, so one at index 0
   * (100) lies above one at index 1 (99).
   */
  index: number;
  error?: FieldError;
  /** Told by pictures and files. */
  setUploading(fieldId: string, isUploading: boolean): void;
  scrollInForm(distance: number): void;
  onLayout(event: LayoutChangeEvent): void;
}

/** One field of a form: its label, its input, and what is wrong with it. */
export function FormField(props: FormFieldProps) {
  const { object, app, isPlaced = false, field, index, error, renderObject } = props;
  const { setUploading, scrollInForm } = props;
  const isCheckbox = field.type === dataTypes.BOOLEAN;
  const hasError = error !== undefined;
  // Gives the input a top margin of 20 instead of 10 in getInputProps.
  const isPlacedOnPhone = isPlaced && platformName() !== 'web';

  // The same objects for as long as they say the same: inputs follow the store for each of them.
  const label = useMemo(() => getLabelProps(object, field), [object, field]);
  // Depends on whether there is an error, not on the error itself, so a changed message does not
  // make a new input object.
  const input = useMemo(
    () =>
      isCheckbox
        ? getCheckboxProps(object, field, hasError)
        : getInputProps(object, field, hasError, isPlacedOnPhone),
    [isCheckbox, object, field, hasError, isPlacedOnPhone],
  );
  // Binds the field's id, so that the input need not know it. A call without an argument means
  // that the upload is over.
  const tellUploading = useCallback(
    (isUploading = false) => setUploading(field.fieldId, isUploading),
    [setUploading, field.fieldId],
  );
  // Other kinds of input do not receive the callback at all.
  const isUpload = field.type === dataTypes.IMAGE || field.type === dataTypes.FILE;
  const drawnInput = renderObject({
    object: input,
    onEnter: focusNextField,
    scrollInForm,
    ...(isUpload && { setUploading: tellUploading }),
  });

  const { errorColor, fontFamily } = getInputStyles(object);
  return (
    <View
      style={[styles.field, isDateField(field) && { zIndex: 100 - index }]}
      onLayout={props.onLayout}
    >
      {isCheckbox ? (
        <View style={styles.row}>
          {drawnInput}
          {renderObject({ object: label })}
        </View>
      ) : (
        <>
          {renderObject({ object: label })}
          {drawnInput}
        </>
      )}
      {error?.message && (
        <Text
          id={errorTextId(input.id)}
          role="alert"
          style={[
            styles.error,
            {
              color: errorColor ?? 'red',
              fontFamily: normalizeFontFamily(fontFamily, app.branding),
            },
          ]}
        >
          {error.message}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { marginBottom: 15 },
  row: { flexDirection: 'row', alignItems: 'center' },
  error: { marginTop: 6 },
});
