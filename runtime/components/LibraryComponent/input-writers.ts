import { actionTypes, selectors, sourceTypes } from '../../constants';
import type { ActionField, ActionRecord, LayoutNode, Source } from '../../types';
import { deepGet } from '../../values/maps';
import type { ItemTarget } from './component-attributes';
import type { Slot } from './manifest';

/** These writes stand in no document. */
const WRITE_ID = 'syntheticAction';

/**
 * The write that a change of an "autosaveInput" property stands for: a membership in a relation, or a
 * field of the record that the property is bound to. Nothing when the binding names neither.
 */
export function autosaveAction(
  object: LayoutNode,
  slot: Slot,
  value: unknown,
  target?: ItemTarget,
): ActionRecord | undefined {
  const source = boundSource(object, slot);
  const isMembership = slot.property.type === 'boolean' && source?.type === sourceTypes.AUTOSAVE;

  if (isMembership) {
    return {
      id: WRITE_ID,
      actionType: value ? actionTypes.CREATE_ASSOCIATION : actionTypes.DELETE_ASSOCIATION,
      options: {
        fieldId: source.source?.fieldId,
        object1: source.source?.source,
        object2: source.value,
        ...target,
      },
    };
  }
  const record = recordSource(source?.source);
  if (!record || !source?.fieldId) return undefined;
  return updateAction(record, { fieldId: source.fieldId, source: value as Source }, target);
}

/** The write of an uploaded file to the field that the property is bound to. */
export function uploadAction(
  object: LayoutNode,
  slot: Slot,
  upload: { url: string; fileName: string; size?: number },
  target?: ItemTarget,
): ActionRecord | undefined {
  const source = boundSource(object, slot);
  if (!source?.source || !source.fieldId) return undefined;
  const { url, ...details } = upload;
  return updateAction(source.source, { fieldId: source.fieldId, source: url, ...details }, target);
}

// biome-ignore lint/suspicious/noExplicitAny: source chains are followed link by link.
type SourceLink = any;

const boundSource = ({ attributes }: LayoutNode, { path }: Slot): SourceLink | undefined =>
  deepGet(attributes, path)?.source;

/** A relation of the signed-in user stands behind the record itself in some bindings. */
function recordSource(source: SourceLink): SourceLink {
  const inner = source?.source;
  const isUsersRelation =
    inner?.type === sourceTypes.BELONGS_TO &&
    inner.dataType === 'object' &&
    inner.selector?.type === selectors.CURRENT_USER &&
    inner.source?.type === sourceTypes.DATA;
  return isUsersRelation ? inner : source;
}

const updateAction = (
  record: SourceLink,
  field: ActionField,
  target?: ItemTarget,
): ActionRecord => ({
  id: WRITE_ID,
  actionType: actionTypes.UPDATE_OBJECT,
  options: { bindingId: record, fields: [field], ...target },
});
