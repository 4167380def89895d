import { alert } from '../../../platform/alert';
import { executeAction } from '../../actions';
import { getActionSourceValue } from '../../bindings/action-values';
import {
  type AuthType,
  actionTypes,
  authTypes,
  fields as builtInFields,
  dataTypes,
  sourceTypes,
} from '../../constants';
import type {
  ActionContext,
  ActionGroup,
  ActionRecord,
  ActionValues,
  LayoutNode,
  RootState,
  Source,
  StoredRecord,
} from '../../types';
import {
  type FieldDefinition,
  type FormDefinition,
  getDefinition,
  getValueKey,
  isRelation,
} from './form-definition';

/** What a submission runs: the form's own write or login, then what its button names. */
export function getSubmission(form: LayoutNode, record?: StoredRecord): ActionGroup {
  const definition = getDefinition(form);
  const { action } = definition.submitButton ?? {};
  const next = action && form.actions?.[action.actionId];
  return { actions: [getFormAction(form, record), ...(next?.actions ?? [])] };
}

/** The same one at each submission: a create that lost its answer is known again by it. */
export const getFormActionId = ({ id }: LayoutNode): string => `${id}-submission`;

function getFormAction(form: LayoutNode, record?: StoredRecord): ActionRecord {
  const definition = getDefinition(form);
  const { reference, collection, submitButton } = definition;
  const id = getFormActionId(form);
  const refusal = { errorMessage: submitButton?.errorMessage };
  switch (reference) {
    case 'new':
      return { id, actionType: actionTypes.CREATE_OBJECT, options: collection };
    case 'signup':
      return { id, actionType: actionTypes.SIGNUP, options: { ...collection, ...refusal } };
    case 'login': {
      const { datasourceId } = collection;
      const options = { datasourceId, authType: getAuthType(definition), ...refusal };
      return { id, actionType: actionTypes.AUTHENTICATE, options };
    }
    default: {
      const options = { ...collection, objectId: record?.id };
      return { id, actionType: actionTypes.UPDATE_OBJECT, options };
    }
  }
}

/** By what people sign in. */
function getAuthType({ fields }: FormDefinition): AuthType | undefined {
  const has = (name: string) => fields.some(({ fieldId }) => fieldId === name);
  if (has(builtInFields.EMAIL)) return authTypes.EMAIL;
  if (has(builtInFields.USERNAME)) return authTypes.USERNAME;
  alert('Error', 'Please add a username or email field to your form');
  return undefined;
}

/** Runs a submission with the values of the given state; resolves to whether it ran to its end. */
export function runSubmission(
  form: LayoutNode,
  group: ActionGroup,
  state: RootState,
  context: ActionContext,
): Promise<boolean> {
  const [formAction] = group.actions as ActionRecord[];
  const values = getSourceValues(form, state, context);
  const isLogin = formAction.actionType === actionTypes.AUTHENTICATE;
  return executeAction(group, context, {
    [formAction.id]: { values: isLogin ? values : { fields: values }, inputIds: [], state },
  });
}

/** A field that people see counts more than a hidden one of the same id. */
function getSourceValues(form: LayoutNode, state: RootState, context: ActionContext): ActionValues {
  const { fields, hiddenFields = [] } = getDefinition(form);
  return Object.fromEntries([
    ...hiddenFields.map(({ fieldId, value }) => [
      fieldId,
      getActionSourceValue(value, { ...context, state }),
    ]),
    ...fields.map((field) => [
      field.fieldId,
      getActionSourceValue(getInputSource(form, field), { ...context, state }),
    ]),
  ]);
}

const getInputSource = (form: LayoutNode, field: FieldDefinition): Source => ({
  type: sourceTypes.INPUT,
  objectId: getValueKey(form, field),
  dataType: isRelation(field.type) ? dataTypes.OBJECT : field.type,
});
