import { dataTypes, fileTypes, imageTypes } from '../constants';
import { getCollection, getIsCollectionAggregate, getStoredCollection } from '../store/data';
import type {
  Binding,
  BindingSource,
  Condition,
  Format,
  FormBinding,
  Formula,
  ImageBinding,
  Source,
  StoredRecord,
} from '../types';
import { mapObject } from '../values/maps';
import { placeholderOf } from '../values/uploads';
import { getAggregateValue } from './aggregates';
import { evaluateCondition } from './conditions';
import type { Evaluate, StateContext } from './context';
import { getFilteredCollection } from './filtered-lists';
import { formatValue } from './formats';
import { evaluateFormula } from './formulas';
import { getLinkValue } from './link-values';
import { describeConditions } from './lists';
import {
  getComparedType,
  getDataSource,
  getFieldValue,
  isAggregateType,
  isBinding,
  isFieldType,
  isLink,
  shouldHaveCollection,
} from './sources';

/**
 * The value of whatever may stand where a value is expected: as an object shows it or, with
 * `isAction`, as an action writes it. Absent as long as its data have not arrived.
 */
export const evaluateBinding: Evaluate = (binding, context) => {
  if (typeof binding !== 'object' || binding === null) return binding;
  const id = 'id' in binding && binding.id ? binding.id : undefined;
  return getObjectBinding({ id, dataBinding: binding }, context);
};

/** The value of an object's own binding. What was fetched for it is stored under the object's id. */
export function getObjectBinding(
  { id, dataBinding }: { id?: string; dataBinding?: Source | FormBinding },
  context: StateContext,
): unknown {
  const link = isBinding(dataBinding) ? dataBinding.source : undefined;
  if (id && isLink(link) && shouldHaveCollection(link)) {
    return getCollectionValue(dataBinding as Binding, link, id, context);
  }
  const value = readSource(dataBinding as Source, { context, objectId: id });
  // A record may come with the number of its related records; they then have a list of their own.
  return id && isLink(link) && link.dataType === dataTypes.LIST && Number.isInteger(value)
    ? getFetchedList(link, id, context)
    : value;
}

/** What follows from the list that was fetched for a binding. */
function getCollectionValue(
  { id: bindingId, format }: Binding,
  link: BindingSource,
  id: string,
  context: StateContext,
): unknown {
  const list = getFetchedList(getDataSource(link) as BindingSource, id, context);
  if (!list) return undefined;
  if (isAggregateType(link.type)) {
    const value = getAggregateValue(list, link.type, link.fieldId, bindingId);
    return formatValue({ source: link }, value, format, context);
  }
  if (!isFieldType(link.type)) return list;
  if (list.length === 0) return undefined;
  return formatValue({ source: link }, getFieldValue(list[0], link.fieldId), format, context);
}

/**
 * Absent until the service has answered. Rows of its own are taken as they are. A list that was asked for
 * by other conditions, such as another city, may still show what fits; that nothing does says nothing.
 */
function getFetchedList(
  list: BindingSource,
  id: string,
  context: StateContext,
): StoredRecord[] | undefined {
  const { state, getParams } = context;
  const records = getCollection(state, id, getParams?.());
  if (!records) return undefined;
  if (getIsCollectionAggregate(state, id, getParams?.())) return records;
  const shown = getFilteredCollection(records, list, context, evaluateBinding) as StoredRecord[];
  if (shown.length > 0) return shown;
  const { conditions } = getStoredCollection(state, id, getParams?.()) ?? {};
  const isAnswered =
    conditions === undefined ||
    conditions === describeConditions(list.options?.filter, context, getBindingValue);
  return isAnswered ? shown : undefined;
}

/** The value that follows from the store as it is, whatever has been fetched for a binding. */
export const getBindingValue: Evaluate = (source, context) => readSource(source, { context });

/** What the bindings around a source say about reading it. */
interface Reading {
  context: StateContext;
  /** What random numbers are kept under. */
  objectId?: string;
  format?: Format;
  bindingId?: string;
  image?: ImageBinding;
}

function readSource(source: Source, reading: Reading): unknown {
  if (typeof source !== 'object' || source === null) return source;
  if (Array.isArray(source)) return joinTexts(source, reading);
  if (isLink(source)) return readLink(source, reading);
  if (isBinding(source)) {
    const { context, objectId, image } = reading;
    const { format, id: bindingId } = source;
    return readSource(source.source, { context, objectId, image, format, bindingId });
  }
  switch (source.type) {
    case 'formula':
      return readFormula(source, reading);
    case 'imageBinding': {
      const { imageType, filename1x, binding } = source;
      if (imageType === imageTypes.UPLOADED && filename1x) return filename1x;
      return readSource(binding, { ...reading, image: source });
    }
    case 'fileBinding': {
      const { fileType, filename1x, binding } = source;
      if (fileType !== fileTypes.UPLOADED || !filename1x) return readSource(binding, reading);
      const { url, filename, size } = filename1x;
      return { url, filename, size };
    }
    default:
      // A record that names no source is a literal too: a place, an uploaded file.
      return source;
  }
}

/** A chain is read from the inside out. */
function readLink(link: BindingSource, reading: Reading): unknown {
  const { context, format, bindingId } = reading;
  const parent = isLink(link.source) ? readLink(link.source, { context }) : undefined;
  return getLinkValue(link, { parent, context, format, bindingId, evaluate: evaluateBinding });
}

/** Texts and bindings in one line. A picture of which a part is missing becomes its placeholder. */
function joinTexts(parts: Source[], { context, image }: Reading): unknown {
  const values = parts.map((part) => evaluateBinding(part, context));
  const placeholder = placeholderOf(image);
  const isIncomplete = values.some((value) => value === undefined || value === null);
  if (isIncomplete && placeholder) {
    const asset = context.getAssetURL?.(placeholder);
    return typeof asset === 'number' ? null : asset;
  }
  return values.filter((value) => value || typeof value === 'number').join('');
}

function readFormula(formula: Formula, { context, objectId }: Reading): unknown {
  const result = evaluateFormula(formula, context, evaluateBinding, objectId);
  if (result === undefined) return undefined;
  const dataType = typeof result === 'string' ? dataTypes.DATE : dataTypes.NUMBER;
  return formatValue({ source: { dataType } }, result, formula.format, context);
}

/** Whether an object shows, or a property of the kind "condition" holds, for its evaluated value. */
export function getConditionValue(
  value: unknown,
  condition: Condition & { source?: Source },
  context: StateContext,
): boolean {
  const { source, comparator, comparison, comparison2, comparatorOptions = {} } = condition;
  try {
    return evaluateCondition(
      value,
      comparator,
      getComparedType(source),
      getBindingValue(comparison, context),
      getBindingValue(comparison2, context),
      {
        ...mapObject(comparatorOptions, (option) => getBindingValue(option, context)),
        isVisibility: true,
        now: context.now,
      },
    );
  } catch (error) {
    // What cannot be decided stays hidden; the rest of the screen goes on.
    console.error('A condition could not be evaluated', error);
    return false;
  }
}
