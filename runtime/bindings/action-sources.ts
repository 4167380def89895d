import { type ActionType, actionTypes } from '../constants';
import type { ActionField, ActionGroups, ActionRecord, Binding, OptionsOf, Source } from '../types';
import { values } from '../values/lists';
import { isBinding, isFormula, isLink } from './sources';

/** Where an action's handler finds a value, and what the value is read from. */
type SourcePair = [path: string, source: Source];

type SourceReader<Type extends ActionType> = (options: OptionsOf<Type>) => SourcePair[];

const pick = <Name extends string>(
  options: { [Each in Name]?: Source },
  ...names: Name[]
): SourcePair[] => names.map((name) => [name, options[name]]);

const isSet = ([, source]: SourcePair): boolean => Boolean(source);

const readParams = ({ params = {} }: { params?: Record<string, Source> }): SourcePair[] =>
  Object.entries(params).map(([name, source]) => [`params.${name}`, source]);

const readFields = ({ fields = [] }: { fields?: ActionField[] }): SourcePair[] =>
  fields
    // null empties a field, "" leaves it alone.
    .filter((field) => field?.fieldId && field.source !== undefined && field.source !== '')
    .map(({ fieldId, source }) => [`fields.${fieldId}`, source]);

const readAssociation: SourceReader<'createAssociation' | 'deleteAssociation'> = (options) => {
  const pairs = pick(options, 'object1', 'object2', 'fieldId');
  return pairs.every(isSet) ? pairs : [];
};

const readNotification: SourceReader<'pushNotification'> = (options) => {
  const { audience, screenId, title, body } = options;
  if (!audience || !screenId || !(title || body)) return [];
  return [
    ...readParams(options).filter(isSet),
    ...pick(options, 'audience', 'title', 'body'),
    ['screenId', screenId as Source],
  ];
};

const readInputs: SourceReader<'custom' | 'authenticateExternal' | 'signupExternal'> = ({
  source = {},
}) => Object.entries(source);

const readNothing = () => [];

/** The options that hold values. A handler finds among its values only what its type reads here. */
const readers: { [Type in ActionType]: SourceReader<Type> } = {
  [actionTypes.CREATE_OBJECT]: readFields,
  [actionTypes.UPDATE_OBJECT]: (options) => [
    ...pick(options, 'bindingId').filter(isSet),
    ...readFields(options),
  ],
  [actionTypes.SIGNUP]: readFields,
  [actionTypes.DELETE_OBJECT]: (options) => pick(options, 'bindingId'),
  [actionTypes.AUTHENTICATE]: (options) =>
    pick(options, 'username', 'email', 'password').filter(isSet),
  [actionTypes.NAVIGATE]: (options) => readParams(options).filter(isSet),
  [actionTypes.EXTERNAL_LINK]: (options) => pick(options, 'url').filter(isSet),
  [actionTypes.CREATE_ASSOCIATION]: readAssociation,
  [actionTypes.DELETE_ASSOCIATION]: readAssociation,
  [actionTypes.SHARE]: (options) => pick(options, 'source'),
  [actionTypes.SET_INPUT_VALUE]: (options) => pick(options, 'source'),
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
export function getActionSources<Type extends ActionType>({
  actionType,
  options,
}: ActionRecord<Type>): SourcePair[] {
  if (!options) return [];
  return [...readCondition(options), ...(readers[actionType]?.(options) ?? [])];
}

function readCondition({ conditional }: { conditional?: Binding }): SourcePair[] {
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
export const flattenSourceList = (sources: Source[]): Source[] =>
  sources.flatMap((source) => {
    const parts = isFormula(source) ? source.formula : source;
    if (Array.isArray(parts)) return flattenSourceList(parts as Source[]);
    return typeof source === 'object' && source !== null ? [source] : [];
  });

/** What an action reads, without where its handler finds it. */
export const getReadSources = (action: ActionRecord): Source[] =>
  getActionSources(action).map(([, source]) => source);

/** What a write copies out of other records: while those are on their way, it would write nothing instead. */
export const getCopiedSources = (action: ActionRecord): Source[] =>
  getActionSources(action)
    .filter(([path, source]) => path.startsWith('fields.') && isCopied(source))
    .map(([, source]) => source);

/** A whole record is known by its id. */
function isCopied(source: Source): boolean {
  const value = isBinding(source) ? source.source : source;
  return isLink(value) ? isLink(value.source) : Array.isArray(value) || isFormula(value);
}

/** What all actions of a screen read. */
export const getAllSources = (actions: Record<string, ActionGroups>): Source[] =>
  values(actions)
    .flatMap((groups) => values(groups))
    .flatMap((group) => group.actions ?? [])
    .flatMap(getReadSources);
