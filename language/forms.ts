import { bindingTypes, objectTypes } from '../runtime/constants';
import type { Attributes, Source } from '../runtime/types';
import type { ObjectSource, Steps } from './define';
import { type ObjectSettings, object } from './objects';
import { pageSpan, USUAL_WIDTH } from './page';
import { Chain, type HostedData } from './sources';
import { bound } from './values';

/** A labelled input for a field of the form's table. Its kind follows from the data model. */
export interface FormField {
  fieldId: string;
  label: string;
  placeholder?: string;
  /** Fields are required unless this is false. */
  required?: boolean;
  requiredText?: string;
  multiline?: boolean;
  icon?: string;
  /** For a relation: the records to choose from, and the field that names them. */
  options?: Chain;
  labelField?: string;
}

interface Form extends Omit<ObjectSettings, 'onTap'> {
  /** Create a record, sign up, log in, or change this record. */
  reference: 'new' | 'signup' | 'login' | Chain;
  /** Without it, the form is about users. */
  tableId?: string;
  fields: FormField[];
  /** Written with the visible fields. */
  hidden?: Record<string, Source>;
  submit: string;
  /** What follows when the record has been written. */
  after: Steps;
  /** On the page. In a card, `layout` says how the form fits in. */
  width?: number;
  inputs?: Attributes;
  submitButton?: Attributes;
}

/** Makes the word for forms: `export const form = formIn(datasources)`. */
export const formIn = (data: HostedData) => {
  const [[datasourceId, { auth, tables }]] = Object.entries(data);
  return ({
    reference,
    tableId = auth.table,
    fields,
    hidden = {},
    submit,
    after,
    inputs,
    submitButton,
    width = USUAL_WIDTH,
    layout,
    ...settings
  }: Form): ObjectSource => {
    const typeOf = (fieldId: string) => tables[tableId].fields[fieldId]?.type;

    return {
      ...object(objectTypes.FORM, {
        reference,
        collection: { datasourceId, tableId },
        fields: fields.map(({ options, labelField, ...field }) => ({
          required: true,
          requiredText: 'This field is required.',
          ...field,
          type: typeOf(field.fieldId),
          // What was chosen is kept under this id, so it goes by the field and not by its position.
          ...(options && {
            binding: bound(options, { id: `choices for ${field.fieldId}`, labelField }),
          }),
        })),
        hiddenFields: Object.entries(hidden).map(([fieldId, value]) => ({
          fieldId,
          type: typeOf(fieldId),
          // Only what is bound is fetched with the screen.
          value: value instanceof Chain ? bound(value) : value,
        })),
        fieldStyles: {
          inputs: {
            color: '@text',
            backgroundColor: 'rgba(245, 245, 245, 1)',
            accentColor: '@secondary',
            errorColor: 'rgba(255, 0, 0, 1)',
            ...inputs,
          },
          labels: { color: '@text' },
        },
        submitButton: {
          text: submit,
          action: after,
          backgroundColor: '@primary',
          color: '#fff',
          borderRadius: 18,
          fontSize: 14,
          fontFamily: '@body',
          fontWeight: '600',
          ...submitButton,
        },
        id: 'form',
        width,
        layout: { ...pageSpan(width), ...layout },
        ...settings,
      }),
      dataBinding: { type: 'binding', bindingType: bindingTypes.LIBRARY_PROP, source: reference },
    };
  };
};
