import type { StateContext } from '../../bindings/context';
import { getObjectBinding } from '../../bindings/evaluation';
import { evaluateSafely } from '../../components/evaluate-safely';
import { PAGE_SIZE } from '../../constants';
import { getVisible } from '../../layout/visibility';
import { getStoredCollection } from '../../store/data';
import type { Dependency, ScreenDefinition, StoredCollection } from '../../types';
import { someMap } from '../../values/maps';

/** How far the lists of a screen have come, each told by the request for it. */

/** Nobody comes to the end of a list that is hidden, such as one that waits for a place. */
export function isListHidden(
  { objects }: ScreenDefinition,
  { bindingId }: Dependency,
  context: StateContext,
): boolean {
  return bindingId.every((binding) => {
    const holders = objects.filter((object) => someMap(object, ({ id }) => id === binding));
    return holders.length > 0 && !holders.some((object) => getVisible(object, context));
  });
}

/** What has come for a list; nothing as long as that is of another search. */
export const getKnownList = (
  { bindingId, conditions }: Dependency,
  { state, getParams }: StateContext,
): StoredCollection | undefined =>
  bindingId
    .map((binding) => getStoredCollection(state, binding, getParams?.()))
    .find((list) => list && list.conditions === conditions);

/**
 * How many rows a list is asked for to bring it up to date, in whole pages. With fewer than are on show, people
 * would lose their place.
 */
export function getLength(
  component: ScreenDefinition,
  list: Dependency,
  context: StateContext,
): number {
  const known = getKnownList(list, context);
  const rowCount = known ? known.ids.length : countShownRows(component, list, context);
  return Math.max(1, Math.ceil(rowCount / PAGE_SIZE)) * PAGE_SIZE;
}

/** After another search, people still see the known rows that it would bring, too. */
function countShownRows(
  { dataBindings }: ScreenDefinition,
  { bindingId }: Dependency,
  context: StateContext,
): number {
  const counts = bindingId.map((id) => {
    const show = () => getObjectBinding({ id, dataBinding: dataBindings[id] }, context);
    const rows = evaluateSafely(show);
    return Array.isArray(rows) ? rows.length : 0;
  });
  return Math.max(...counts);
}
