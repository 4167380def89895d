import { createKeyOf, isSecondTry } from '../../actions';
import { responseOf } from '../../client/request-error';
import { checkRecord } from '../../client/writes';
import { fields as builtInFields } from '../../constants';
import { perOpening } from '../../context/per-opening';
import { getInputsOf } from '../../store/form-inputs';
import type { Inputs, LayoutNode, RootState, Services, StoredRecord } from '../../types';
import { isEmailAddress } from '../../values/email-address';
import { isMap } from '../../values/maps';
import { type FieldDefinition, getDefinition, getFieldKey, getValueKey } from './form-definition';
import { getFormActionId } from './submission';

/** What keeps a form from being sent. */
export interface FieldError {
  /** The key of the field; the service may also name one that the form does not draw. */
  id: string;
  /** Without one the field is marked, and that is all. */
  message?: string;
}

type FormValues = Record<string, unknown>;

/** What has to be mended: by the form's own rules first, then by those of the service. */
export async function validateForm(
  form: LayoutNode,
  record: StoredRecord | undefined,
  state: RootState,
  services: Services,
): Promise<FieldError[]> {
  const { fields, reference } = getDefinition(form);
  const values = getFormValues(form, getInputsOf(state, services.getOpening()));
  const errors = fields.flatMap((field) => validateField(form, field, values[field.fieldId]));
  // Whether an account exists is the login's own answer.
  if (reference === 'login') return errors;
  return [...errors, ...(await validateRemotely(form, record, values, services))];
}

const getFormValues = (form: LayoutNode, inputs: Inputs): FormValues =>
  Object.fromEntries(
    getDefinition(form).fields.map((field) => [
      field.fieldId,
      inputs.values[getValueKey(form, field)],
    ]),
  );

function validateField(form: LayoutNode, field: FieldDefinition, value: unknown): FieldError[] {
  const isEmail = field.fieldId === builtInFields.EMAIL;
  if (!field.required && !isEmail) return [];
  const id = getFieldKey(form, field);
  if (!value) return [{ id, message: field.requiredText }];
  return isEmail && !isEmailAddress(value) ? [{ id }] : [];
}

/** The e-mail addresses that the service has let pass. */
const passedAddresses = perOpening(() => new Set<unknown>());

/** Asks the service whether it would take the values. No answer is no objection: the write will tell. */
async function validateRemotely(
  form: LayoutNode,
  record: StoredRecord | undefined,
  values: FormValues,
  services: Services,
): Promise<FieldError[]> {
  const { collection, reference } = getDefinition(form);
  const { datasourceId, tableId } = collection;
  const isNew = reference === 'new' || reference === 'signup';
  const address = values[builtInFields.EMAIL];
  const passed = passedAddresses(services);
  try {
    const place = { datasourceId, tableId, id: isNew ? undefined : record?._meta?.id };
    // Whoever tries once more must not find the own address taken.
    const createKey = isNew ? createKeyOf(services, getFormActionId(form)) : undefined;
    await checkRecord(services, place, values, createKey);
    passed.add(address);
    return [];
  } catch (error) {
    const body = responseOf(error)?.data;
    if (!isMap(body)) return [];
    // What has passed can only be taken since then: by the account that the first try has made.
    const isOwnAddress = isSecondTry(services, getFormActionId(form)) && passed.has(address);
    return Object.entries(body)
      .filter(([fieldId]) => fieldId !== builtInFields.EMAIL || !isOwnAddress)
      .map(([fieldId, message]) => ({ id: `${form.id}-${fieldId}`, message: String(message) }));
  }
}
