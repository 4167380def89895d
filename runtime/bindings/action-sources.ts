import { type ActionType, actionTypes } from '../constants';
import type { ActionGroups, ActionOptions, ActionRecord, Source } from '../types';
import { values } from '../values/lists';
import { isFormula } from './sources';

/** Where an action's handler finds a value, and what the value is read from. */
type SourcePair = [path: string, source: Source];

type SourceReader = (options: ActionOptions, actionType: ActionType) => SourcePair[];

const pick = (options: ActionOptions, ...names: string[]): SourcePair[] =>
  names.map((name) => [name, options[name] as Source]);

const isSet = ([, source]: SourcePair): boolean => Boolean(source);

const readParams: SourceReader = ({ params = {} }) =>
  Object.entries(params).map(([name, source]) => [`params.${name}`, source]);

const readFields: SourceReader = ({ bindingId, fields = [] }, actionType) => {
  const pairs: SourcePair[] =
    actionType === actionTypes.UPDATE_OBJECT && bindingId ? [['bindingId', bindingId]] : [];
  for (const field of fields) {
    // null empties a field, "" leaves it alone.
    if (!field?.fieldId || field.source === undefined || field.source === '') continue;
    pairs.push([`fields.${field.fieldId}`, field.source]);
  }
  return pairs;
};

const readAssociation: SourceReader = (options) => {
  const pairs = pick(options, 'object1', 'object2', 'fieldId');
  return pairs.every(isSet) ? pairs : [];
};

const readNotification: SourceReader = (options, actionType) => {
  const { audience, screenId, title, body } = options;
  if (!audience || !screenId || !(title || body)) return [];
  return [
    ...readParams(options, actionType).filter(isSet),
    ...pick(options, 'audience', 'title', 'body', 'screenId'),
  ];
};

const readSource: SourceReader = (options) => pick(options, 'source');

const readInputs: SourceReader = ({ source }) =>
  Object.entries((source ?? {}) as Record<string, Source>);

const readNothing: SourceReader = () => [];

/** The options that hold values. A handler finds among its values only what its type reads here. */
const readers: Record<ActionType, SourceReader> = {
  [actionTypes.CREATE_OBJECT]: readFields,
  [actionTypes.UPDATE_OBJECT]: readFields,
  [actionTypes.SIGNUP]: readFields,
  [actionTypes.DELETE_OBJECT]: (options) => pick(options, 'bindingId'),
  [actionTypes.AUTHENTICATE]: (options) =>
    pick(options, 'username', 'email', 'password').filter(isSet),
  [actionTypes.NAVIGATE]: (...action) => readParams(...action).filter(isSet),
  [actionTypes.EXTERNAL_LINK]: (options) => pick(options, 'url').filter(isSet),
  [actionTypes.CREATE_ASSOCIATION]: readAssociation,
  [actionTypes.DELETE_ASSOCIATION]: readAssociation,
  [actionTypes.SHARE]: readSource,
  [actionTypes.SET_INPUT_VALUE]: readSource,
  [actionTypes.PUSH_NOTIFICATION]: readNotification,
  [actionTypes.CALL_API]: readParams,
  [actionTypes.AUTHENTICATE_API]: readParams,
  [actionTypes.SIGNUP_API]: readParams,
  [actionTypes.CUSTOM]: readInputs,
  [actionTypes.AUTHENTICATE_EXTERNAL]: readInputs,
  [actionTypes.SIGNUP_EXTERNAL]: readInputs,
  [actionTypes.LOGOUT]: readNothing,
  [actionTypes.FORGOT_PASSWORD]: readNothing,
  [actionTypes.NOTIFICATION_PERMISSION]: readNothing,
  [actionTypes.LOCATION_PERMISSION]: readNothing,
};

/** Everything that an action reads: first what its condition compares, then what its type needs. */
export function getActionSources({ actionType, options }: ActionRecord): SourcePair[] {
  if (!options) return [];
  return [...readCondition(options), ...(readers[actionType]?.(options, actionType) ?? [])];
}

function readCondition({ conditional }: ActionOptions): SourcePair[] {
  if (!conditional) return [];
  const { comparison, comparison2, comparatorOptions = {} } = conditional;
  return [
    ['conditional', conditional],
    ['conditionalComparison', comparison],
    ['conditionalComparison2', comparison2],
    ...Object.entries(comparatorOptions).map(
      ([name, source]): SourcePair => [`comparatorOptions.${name}`, source],
    ),
  ];
}

/** The single bindings and links: texts and formulas are opened up, literals drop out. */
export const flattenSourceList = (pairs: SourcePair[]): SourcePair[] =>
  pairs.flatMap(([path, source]) => {
    const parts = isFormula(source) ? source.formula : source;
    if (Array.isArray(parts)) {
      return flattenSourceList(parts.map((part, index) => [`${path}.${index}`, part as Source]));
    }
    return typeof source === 'object' && source !== null ? [[path, source] as SourcePair] : [];
  });

/** The single sources of all actions of a screen. */
export const getAllSources = (actions: Record<string, ActionGroups>): SourcePair[] =>
  flattenSourceList(
    values(actions)
      .flatMap((groups) => values(groups))
      .flatMap((group) => group.actions ?? [])
      .flatMap(getActionSources),
  );
