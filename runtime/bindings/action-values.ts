import { actionTypes, type DataType, dataTypes, sourceTypes } from '../constants';
import type { ActionRecord, ActionValues, Source, SourceValue } from '../types';
import { buildObject, deepGet, isMap } from '../values/maps';
import { getActionSources } from './action-sources';
import type { StateContext } from './context';
import { evaluateBinding } from './evaluation';
import { getInputs } from './inputs';
import { parseStringToNumber } from './numbers';
import { getInputKey } from './selectors';
import { getBindingDataType, isLink } from './sources';

/** The values of one action, nested by their paths, and the keys of the inputs that it reads. */
export function getSingleActionDependencies(
  action: ActionRecord,
  context: StateContext,
): [ActionValues, string[]] {
  const values: ActionValues = buildObject(
    getActionSources(action).map(([path, source]) => [path, getActionSourceValue(source, context)]),
  );
  if (action.actionType === actionTypes.UPDATE_OBJECT) addFileName(action, values);
  return [values, getInputs(action, context)];
}

/** An uploaded file is written with the name that it had on the device. */
function addFileName({ options }: ActionRecord<'updateObject'>, values: ActionValues): void {
  const [field] = options?.fields ?? [];
  if (!field?.fileName) return;
  const file: SourceValue | undefined = deepGet(values, ['fields', field.fieldId]);
  if (file) file.value = { url: file.value, filename: field.fileName };
  else console.warn('error setting file name');
}

/** Values that are written whole; other records stand for their ids. */
const wholeTypes = new Set<DataType>([dataTypes.IMAGE, dataTypes.LOCATION, dataTypes.FILE]);

/** The value of a source as an action sends it. */
export function getActionSourceValue(source: Source, context: StateContext): SourceValue {
  const written = evaluateBinding(source, { ...context, isAction: true });
  const value = toIds(written, getBindingDataType(source));
  if (!isLink(source)) return { value };
  const { type, dataType, objectId } = source;
  return {
    inputId: type === sourceTypes.INPUT && objectId ? getInputKey(objectId, context) : undefined,
    value: dataType === dataTypes.NUMBER ? parseStringToNumber(value) : value,
  };
}

function toIds(value: unknown, dataType: DataType): unknown {
  if (Array.isArray(value)) return value.map(getId);
  return wholeTypes.has(dataType) ? value : getId(value);
}

/** What has no id stays whole: a file, an argument that a component passed. */
const getId = (value: unknown): unknown =>
  isMap(value) ? (value._meta?.id ?? value.id ?? value) : value;
