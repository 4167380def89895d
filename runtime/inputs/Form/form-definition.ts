import { type DataType, dataTypes } from '../../constants';
import type {
  ActionRef,
  Attributes,
  Binding,
  LayoutNode,
  Relation,
  Source,
  TablePlace,
} from '../../types';

/** One labelled input of a form: a field of the form's table. */
export interface FieldDefinition {
  fieldId: string;
  type: DataType | Relation;
  label?: string;
  placeholder?: string;
  required?: boolean;
  /** What people read when the value is missing. */
  requiredText?: string;
  multiline?: boolean;
  icon?: string;
  /** For a relation: the records to choose from. */
  binding?: Binding;
  datePickerStyle?: string;
}

/** A value that is written with those of the visible fields. */
interface HiddenField {
  fieldId: string;
  value: Source;
}

export interface SubmitButtonDefinition extends Attributes {
  text?: string;
  /** What follows when the form's own write has been done. */
  action?: ActionRef;
  /** What people read when a login or a sign-up is refused. */
  errorMessage?: string;
}

export interface FormDefinition {
  fields: FieldDefinition[];
  hiddenFields?: HiddenField[];
  /** What a submission does; anything else names the record to change. */
  reference: 'new' | 'signup' | 'login' | Source;
  collection: TablePlace;
  submitButton?: SubmitButtonDefinition;
  fieldStyles?: { inputs?: Attributes; labels?: Attributes; fontFamily?: string };
  width?: number;
}

export const getDefinition = ({ attributes }: LayoutNode) => attributes as FormDefinition;

export const isUpdateForm = ({ reference }: FormDefinition): boolean =>
  reference !== 'new' && reference !== 'signup' && reference !== 'login';

export const isRelation = (type: FieldDefinition['type']): type is Relation =>
  typeof type === 'object';

export const isDateField = ({ type }: FieldDefinition): boolean =>
  type === dataTypes.DATE || type === dataTypes.DATE_ONLY;

export const getFieldKey = ({ id }: LayoutNode, { fieldId }: FieldDefinition): string =>
  `${id}-${fieldId}`;

/** The key under which the store keeps a field's value. */
export const getValueKey = (form: LayoutNode, field: FieldDefinition): string =>
  (isRelation(field.type) && field.binding?.id) || getFieldKey(form, field);
