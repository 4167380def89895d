/*
 * Draws a form's fields in order with the submit button below them, and connects the hooks that do
 * the work. useSubmission yields the errors, which are handed to the fields by key and to
 * useWayToError, which gets scrollToField for leading people to them. Each element reports its
 * layout through noteTop, so that the scrolling hook knows where it lies. Uploads are tracked here
 * because they hold up the button for the whole form.
 */
import { useCallback, useState } from 'react';
import { View, type ViewStyle } from 'react-native';
import type { BaseProps } from '../../types';
import { FormField } from './FormField';
import { getDefinition, getFieldKey, isDateField } from './form-definition';
import { usePrefill } from './prefill';
import { SubmitButton } from './SubmitButton';
import { useFormScroll } from './use-form-scroll';
import { useSubmission } from './use-submission';
import { useWayToError } from './use-way-to-error';

/** Labelled fields of one table, and the button that sends them. */
export function Form(props: BaseProps) {
  const { object, app, isPlaced, renderObject } = props;
  const { fields, submitButton } = getDefinition(object);
  const [uploads, setUploads] = useState<Record<string, boolean>>({});
  const { submit, submitting, errors } = useSubmission(props);
  usePrefill(props);
  const { form, scrollInForm, scrollToField, noteTop } = useFormScroll(props);
  useWayToError(object, errors, scrollToField);
  // One running upload is enough to disable the button and show it as busy.
  const uploading = Object.values(uploads).includes(true);
  // Its identity never changes, which keeps the fields' own callbacks stable, and it builds on the
  // latest state, so that two uploads reporting together do not overwrite each other.
  const setUploading = useCallback(
    (fieldId: string, isUploading: boolean) =>
      setUploads((before) => ({ ...before, [fieldId]: isUploading })),
    [],
  );

  const layout = object.layout as ViewStyle | undefined;
  return (
    <View
      ref={form}
      style={[layout, fields.some(isDateField) && { zIndex: 100 - (layout?.zIndex ?? 0) }]}
      onLayout={noteTop(object.id)}
    >
      {fields.map((field, index) => (
        <FormField
          key={field.fieldId}
          object={object}
          app={app}
          isPlaced={isPlaced}
          field={field}
          index={index}
          error={errors.find(({ id }) => id === getFieldKey(object, field))}
          setUploading={setUploading}
          scrollInForm={scrollInForm}
          onLayout={noteTop(getFieldKey(object, field))}
          renderObject={renderObject}
        />
      ))}
      <SubmitButton
        {...submitButton}
        onSubmit={submit}
        submitting={submitting || uploading}
        disabled={uploading}
      />
    </View>
  );
}
