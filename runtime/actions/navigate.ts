/*
 * Leads to another screen, either the one an action targets or the one for a forgotten password.
 * For the former, route parameters are merged from several sources, and a later source replaces an
 * earlier one under the same key. When `leadTo` reports that it led nowhere, the drafts of the run
 * are deleted before the action ends.
 */
import { deleteRecord } from '../client/writes';
import { TARGET_FORGOT_PASSWORD, transitions } from '../constants';
import { getItemById } from '../store/data';
import type { ActionValues, Relation, RouteParams } from '../types';
import { type ActionRun, type Handler, plainValues } from './run';

/** Opens a screen with the records that the group has created, those around the object, and its own. */
export const navigate: Handler<'navigate'> = async (run) => {
  const { options, values, context, drafts, leadTo } = run;
  // The created ids are spread last, although `addRelatedBindings` holds them already, so that a
  // binding with the same key cannot replace them.
  const isLed = leadTo({
    target: options.target,
    transition: options.transition,
    params: {
      ...plainValues(values.params as ActionValues | undefined),
      ...addRelatedBindings(run),
      ...context.getBindings?.(),
      ...context.createdObjects,
    },
  });
  if (!isLed) await Promise.all(drafts.map((draft) => deleteRecord(context, draft)));
  return 'done';
};

export const forgotPassword: Handler<'forgotPassword'> = async ({ leadTo }) => {
  leadTo({ target: TARGET_FORGOT_PASSWORD, transition: transitions.MODAL });
  return 'done';
};

/** The created records, and the ones that they belong to: the first relation to a table counts. */
function addRelatedBindings({ context }: Pick<ActionRun, 'context'>): RouteParams {
  const { createdObjects } = context;
  const { datasources } = context.getApp();
  const state = context.getStore().getState();
  const related: RouteParams = {};
  for (const [key, id] of Object.entries(createdObjects)) {
    const [datasourceId, tableId] = key.split('.');
    const datasource = datasources[datasourceId];
    const table = datasource?.tables?.[tableId];
    const record = getItemById(state, tableId, id);
    for (const [fieldId, { type }] of Object.entries(table?.fields ?? {})) {
      if (!isBelongsTo(type)) continue;
      // With two relations to one table holding 7 and 9, 7 stays; if the first holds nothing, 9
      // fills the gap.
      related[`${datasourceId}.${type.tableId}`] ||= record?.[fieldId];
    }
  }
  return { ...related, ...createdObjects };
}

const isBelongsTo = (type: unknown): type is Relation =>
  (type as Relation | undefined)?.type === 'belongsTo';
