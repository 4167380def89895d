import type { StateContext } from '../bindings/context';
import { getBindingValue } from '../bindings/evaluation';
import type { Binding, Datasource, Opening, RootState, RouteParams, Source, Table } from '../types';
import { values } from '../values/lists';
import { cloneDeep, isMap } from '../values/maps';

/**
 * A table whose records an outside API holds. The hosted service fetches them on the app's behalf and
 * gets the table's credentials and addresses with each call, with the values bound in them filled in.
 */
interface Place {
  datasource?: Datasource;
  tableId?: string;
}

interface Reader extends Place {
  state?: RootState;
  getParams?(): RouteParams;
  getOpening?(): Opening;
}

type Entry = Record<string, unknown>;

const getTable = ({ datasource, tableId }: Place): Table | undefined =>
  datasource?.tables?.[tableId ?? ''];

export const isExternalCollection = (place: Place): boolean => getTable(place)?.type === 'api';

/** The bindings in a table's settings: what they read has to be fetched first. */
export function getExternalCollectionBindings(place: Place): Record<string, Binding> | undefined {
  const table = getTable(place);
  if (!table) return undefined;
  const settings = [
    ...((table.auth ?? []) as Entry[]).map(({ value }) => value),
    ...values(table.endpoints as Record<string, Entry>).map(({ url }) => url),
  ];
  const bindings = new Map<string, Binding>();
  for (const part of settings.filter(Array.isArray).flat()) {
    if (isMap(part) && part.id && !bindings.has(part.id)) bindings.set(part.id, part as Binding);
  }
  return Object.fromEntries(bindings);
}

/** The credentials of a table; null when none of them is bound, for the service has those. */
export function resolveAuth(reader: Reader): unknown[] | null | undefined {
  const auth = cloneDeep(getTable(reader)?.auth);
  return auth && (fillIn(auth as Entry[], 'value', reader) ? auth : null);
}

/** The addresses of a table; null when none of them is bound. */
export function resolveEndpoints(reader: Reader): Record<string, unknown> | null | undefined {
  const table = getTable(reader);
  if (!table) return undefined;
  const endpoints = cloneDeep(table.endpoints ?? {});
  return fillIn(Object.values(endpoints) as Entry[], 'url', reader) ? endpoints : null;
}

/** Replaces texts with bindings by their values; false when there are none. */
function fillIn(entries: Entry[], key: string, { state, getParams, getOpening }: Reader): boolean {
  const context = {
    state,
    getParams,
    getOpening,
    // The same for every row of a list.
    getBinding: () => undefined,
    getBindingsList: () => [],
  } as StateContext;
  const bound = entries.filter((entry) => Array.isArray(entry[key]));
  for (const entry of bound) entry[key] = getBindingValue(entry[key] as Source, context);
  return bound.length > 0;
}
