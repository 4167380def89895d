import { dataTypes, selectors as selectorTypes, sourceTypes } from '../constants';
import { getAuthToken, getPayload } from '../store/auth';
import { getItemById, getTableData } from '../store/data';
import { getChoice, getFinalValue, getLastOpening, getValue } from '../store/form-inputs';
import { getCurrentLocation } from '../store/location';
import type { BindingSource, Format } from '../types';
import { isEmpty, isMap, type ValueMap } from '../values/maps';
import { getAggregateValue } from './aggregates';
import { empty } from './conditions';
import type { Evaluate, StateContext } from './context';
import { getDateSourceValue } from './dates';
import { getFilteredCollection } from './filtered-lists';
import { formatValue } from './formats';
import { getInputKey, selectors } from './selectors';
import { getFieldValue, isAggregateType, isLink } from './sources';

/** What a link works with, apart from its own settings. */
interface LinkReading {
  /** The value of the link inside it. */
  parent: unknown;
  context: StateContext;
  /** How the binding shows the value; links inside a chain have none. */
  format?: Format;
  /** Names the row that the service may have sent for an aggregate. */
  bindingId?: string;
  evaluate: Evaluate;
}

/** One step of a chain: what a link makes of the value of the link inside it. */
export function getLinkValue(link: BindingSource, reading: LinkReading): unknown {
  const { context, format } = reading;
  const { state, isAction } = context;
  switch (link.type) {
    case sourceTypes.FIELD:
    case sourceTypes.API_FIELD:
      return getField(link, reading);
    case sourceTypes.BELONGS_TO:
    case sourceTypes.HAS_MANY:
    case sourceTypes.MANY_TO_MANY:
      return getRelated(link, reading);
    case sourceTypes.DATA:
      return getStoredData(link, reading);
    case sourceTypes.AUTOSAVE:
      return isMember(link, reading);
    case sourceTypes.INPUT: {
      const key = getInputKey(link.objectId ?? '', context);
      if (link.options?.isChoice) return getChoice(state, context.getOpening?.(), key);
      const value = getInputValue(key, context);
      return format ? formatValue({ source: link }, value, format, context) : value;
    }
    case sourceTypes.DATETIME: {
      const value = getDateSourceValue(link, isAction, context.now?.());
      return format ? formatValue({ source: link }, value, format, context) : value;
    }
    case sourceTypes.DEVICE_LOCATION:
      return getDeviceLocation(link, reading);
    case sourceTypes.PARAM: {
      const value = context.getParams?.()[link.paramId ?? ''];
      return link.dataType === dataTypes.OBJECT
        ? getItemById(state, getTableId(link), value as string)
        : formatValue({ source: link }, value, format, context);
    }
    case sourceTypes.CUSTOM_ACTION:
      return context.getCustomActionOutput?.(link.customActionId ?? '', link.key ?? '');
    case sourceTypes.ACTION_ARGUMENT:
      return context.getActionArguments?.(link.argumentIndex ?? 0);
    case sourceTypes.EXTERNAL_USERS_ID:
      return getPayload(getAuthToken(state, link.datasourceId ?? ''))?.id;
    case sourceTypes.EXTERNAL_USERS_TOKEN:
      return getPayload(getAuthToken(state, link.datasourceId ?? ''))?.authToken;
    default:
      return isAggregateType(link.type) ? getAggregate(link, reading) : undefined;
  }
}

function getAggregate(link: BindingSource, reading: LinkReading): unknown {
  const { parent, context, format, bindingId } = reading;
  const value = getAggregateValue(parent, link.type, link.fieldId, bindingId);
  return value === null ? null : formatValue({ source: link }, value, format, context);
}

const getTableId = ({ tableId, collectionId }: BindingSource): string =>
  tableId || collectionId || '';

function getField(link: BindingSource, { parent, context, format }: LinkReading): unknown {
  const { fieldId = '', source } = link;
  const isLocalFile = link.uri || (isMap(parent) && parent.uri);
  const key = fieldId === 'url' && isLocalFile ? 'uri' : fieldId;

  const value = getFieldValue(parent, key);
  if (value !== undefined) {
    const upload = link.isUploadURL && { isUploadURL: true, parentSource: source };
    return formatValue(
      { source: link },
      value,
      format,
      upload ? { ...context, ...upload } : context,
    );
  }
  // A relation that came without its record holds the bare id.
  const isId = typeof parent === 'string' || typeof parent === 'number';
  return isId && isLink(source) && source.tableId
    ? getItemById(context.state, source.tableId, parent)?.[key]
    : undefined;
}

/** The related records if they came with the record, else their number, else their id. */
function getRelated(link: BindingSource, { parent, context, evaluate }: LinkReading): unknown {
  if (!isMap(parent)) return undefined;
  const { [`${link.fieldId}`]: id, [`${link.fieldId}_count`]: count } = parent;
  const related = getEmbedded(parent, link) || (count ?? id);
  return getFilteredCollection(related, link, context, evaluate);
}

/** After a write that the service has not answered, the record that came along may be the one before. */
function getEmbedded(parent: ValueMap, { type, fieldId }: BindingSource): unknown {
  const { [`${fieldId}`]: id, [`${fieldId}_value`]: embedded } = parent;
  const isOther =
    type === sourceTypes.BELONGS_TO &&
    id !== undefined &&
    isMap(embedded) &&
    String(embedded.id) !== String(id);
  return isOther ? undefined : embedded;
}

function getStoredData(link: BindingSource, { context, evaluate }: LinkReading): unknown {
  const { state } = context;
  const { selector } = link;
  if (selector?.type === selectorTypes.LIST_ITEM) {
    return context.getBinding?.(selector.listObjectId);
  }
  const tableId = getTableId(link);
  const select = selector && selectors[selector.type];
  if (!select) {
    const records = Object.values(getTableData(state, tableId) ?? {});
    return getFilteredCollection(records, link, context, evaluate);
  }

  const id = select(link, {
    ...context,
    authToken: getAuthToken(state, link.datasourceId ?? ''),
    getInputValue: (key) => getInputValue(key, context, selector.screenId),
  });
  if (empty(id)) return undefined;
  const record = getItemById(state, tableId, id as string);
  if (record) return record;
  // An action needs no more than the id: it works before the record has arrived, and after a write
  // that took the record out of the store but failed.
  return context.isAction || isEmpty(getTableData(state, tableId)) ? { id } : undefined;
}

/** Whether a record is among those of the relation; what a follow button shows. */
function isMember(link: BindingSource, { parent, context, evaluate }: LinkReading): boolean {
  const record = evaluate(link.value, context);
  if (!isMap(record) || !Array.isArray(parent)) return false;
  // Ids from addresses and messages are texts.
  return parent.some(({ id }) => String(id) === String(record.id));
}

/** An input belongs to the screen that reads it, unless another one is named. */
function getInputValue(key: string, context: StateContext, screenId?: string): unknown {
  const { state, isAction, getOpening } = context;
  const opening = screenId ? getLastOpening(state, screenId) : getOpening?.();
  return isAction ? getFinalValue(state, opening, key) : getValue(state, opening, key);
}

function getDeviceLocation(link: BindingSource, { context, format }: LinkReading): unknown {
  const { location } = getCurrentLocation(context.state);
  if (!location) return undefined;
  const { fieldId } = link;
  const value = fieldId ? getFieldValue(location, fieldId) : location;
  const shown = fieldId === 'name' && !value ? location.fullAddress : value;
  return formatValue({ source: link }, shown, format);
}
