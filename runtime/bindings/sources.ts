import {
  type DataType,
  dataTypes,
  type SelectorType,
  type SourceType,
  selectors,
  sourceTypes,
} from '../constants';
import { serverSideAggregates } from '../store/data';
import type { Binding, BindingSource, Formula } from '../types';
import { deepGet, isMap, type ValueMap } from '../values/maps';

const { DATA, BELONGS_TO, HAS_MANY, MANY_TO_MANY, PARAM, API_ENDPOINT, DEVICE_LOCATION, AUTOSAVE } =
  sourceTypes;

/** Links whose records can be fetched. */
const dataSourceTypes = new Set<SourceType>([
  DATA,
  BELONGS_TO,
  HAS_MANY,
  MANY_TO_MANY,
  PARAM,
  API_ENDPOINT,
  DEVICE_LOCATION,
]);

const relationTypes = new Set<SourceType>([BELONGS_TO, HAS_MANY, MANY_TO_MANY]);

const linkTypes = new Set<unknown>(Object.values(sourceTypes));

export const isRelationType = (type: SourceType): boolean => relationTypes.has(type);
export const isFieldType = (type: SourceType): boolean =>
  type === sourceTypes.FIELD || type === sourceTypes.API_FIELD;
export const isAggregateType = (type: SourceType): boolean => serverSideAggregates.has(type);

/** Some bindings of screens carry nothing but their source. */
export const isBinding = (source: unknown): source is Binding =>
  isMap(source) && (source.type === 'binding' || (!source.type && 'source' in source));

export const isFormula = (source: unknown): source is Formula =>
  isMap(source) && source.type === 'formula';

/** A link of a source chain, as opposed to a literal, a text, a formula or a wrapped picture. */
export const isLink = (source: unknown): source is BindingSource =>
  isMap(source) && linkTypes.has(source.type);

/** The outermost link that can be fetched; inputs, the clock and literals have none. */
export function getDataSource(source: unknown): BindingSource | undefined {
  let link = source;
  while (isLink(link) && !dataSourceTypes.has(link.type)) link = link.source;
  return isLink(link) ? link : undefined;
}

/** The innermost link: the record or table that the chain starts at. */
function getInnermostLink(source: BindingSource): BindingSource {
  let link = source;
  while (isLink(link.source)) link = link.source;
  return link;
}

/** The type by which a value is compared. Without one, operands are compared as they are. */
export function getComparedType(source: unknown): DataType | undefined {
  const link = isBinding(source) ? source.source : source;
  return isLink(link) ? link.dataType : undefined;
}

export const getBindingDataType = (source: unknown): DataType =>
  getComparedType(source) || dataTypes.TEXT;

/** The value at a dotted path, such as "coordinates.latitude" of a place. */
export const getFieldValue = (value: unknown, fieldId = ''): unknown =>
  fieldId.includes('.')
    ? fetchValueFromCollection(fieldId.split('.'), value)
    : (value as ValueMap | null | undefined)?.[fieldId];

export const fetchValueFromCollection = (keys: string[], record: unknown): unknown =>
  deepGet(record, keys);

const neverFetched = new Set<SelectorType>([selectors.LIST_ITEM, selectors.CREATED_OBJECT]);

/** The record of a row comes with its list, a created record is in the store already. */
export const shouldSkipFetch = (selector: SelectorType): boolean => neverFetched.has(selector);

/**
 * Whether a binding shows the list that was fetched for it, rather than what follows from the
 * stored records. A membership is read from the record that the relation belongs to.
 */
export function shouldHaveCollection(source: unknown): boolean {
  if (!isLink(source) || source.type === AUTOSAVE) return false;
  const list = getDataSource(source);
  if (!list || list.type === DEVICE_LOCATION || list.dataType !== dataTypes.LIST) return false;
  const { selector } = getInnermostLink(list);
  return !selector || !shouldSkipFetch(selector.type);
}
