import { type SelectorType, selectors as selectorTypes } from '../constants';
import { getPayload } from '../store/auth';
import type { BindingSource, EvaluationContext, RouteParams, ScreenDefinition } from '../types';
import { filterObject, someMap } from '../values/maps';

/** The id of the record that a link stands for; null or absent when there is none. */
type Selector = (link: BindingSource, context: EvaluationContext) => unknown;

const currentUserSelector: Selector = (_, { authToken }) => getPayload(authToken)?.userId ?? null;

const listItemSelector: Selector = ({ selector }, { getBinding }) =>
  getBinding?.(selector?.listObjectId)?.id;

const routeParamSelector: Selector = (link, { getParams }) => getParams?.()[getTableKey(link)];

const selectValueSelector: Selector = ({ selector }, context) =>
  selector?.selectObjectId && context.getInputValue
    ? context.getInputValue(getInputKey(selector.selectObjectId, context))
    : null;

const createdObjectSelector: Selector = (link, { getCreatedObject, createdObjects }) =>
  getCreatedObject
    ? getCreatedObject(link.datasourceId ?? '', link.tableId ?? '')
    : createdObjects?.[getTableKey(link)];

export const selectors: Record<SelectorType, Selector> = {
  [selectorTypes.CURRENT_USER]: currentUserSelector,
  [selectorTypes.LIST_ITEM]: listItemSelector,
  [selectorTypes.ROUTE_PARAM]: routeParamSelector,
  [selectorTypes.SELECT_VALUE]: selectValueSelector,
  [selectorTypes.CREATED_OBJECT]: createdObjectSelector,
};

/** What a screen shows depends on these of its parameters; it only hands on the others. */
export function getReadParams(
  screen: ScreenDefinition | undefined,
  params: RouteParams,
): RouteParams {
  const isRead = (key: string) =>
    someMap(
      screen,
      (link) =>
        link.paramId === key ||
        (link.selector?.type === selectorTypes.ROUTE_PARAM && getTableKey(link) === key),
    );
  return filterObject(params, Object.keys(params).filter(isRead));
}

/** The name under which screens hand records of a table to one another. */
const getTableKey = ({ datasourceId, tableId, collectionId }: Partial<BindingSource>) =>
  `${datasourceId}.${tableId || collectionId}`;

/**
 * The key of an input's value. An input inside lists is named by the path [list, ..., input] and has
 * one value for each row: its key holds the ids of the enclosing rows.
 */
export function getInputKey(
  objectId: string | string[],
  { getBindingsList }: EvaluationContext,
): string {
  if (typeof objectId === 'string') return objectId;
  const rows = getBindingsList?.().slice(0, objectId.length - 1) ?? [];
  return [...rows, objectId.at(-1)].join('.');
}
