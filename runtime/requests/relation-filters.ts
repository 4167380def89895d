/*
 * Describes a chain of relations as a filter that the service can apply, and encodes it for a
 * request. The chain is walked from the listed records inwards, and the link where the walk ends
 * supplies the root id.
 */
import { selectors } from '../bindings/selectors';
import { isLink } from '../bindings/sources';
import { sourceTypes } from '../constants';
import type { BindingSource, EvaluationContext, RelationFilter } from '../types';
import { encodeBase64Url } from '../values/base64';

/** Restricts a list to the records from which the relations of a chain lead to its root record. */
export function generateFilter(
  source: BindingSource,
  context: EvaluationContext,
): RelationFilter | null {
  const relation: RelationFilter['relation'] = [];
  let link = source;
  while (isLink(link.source) && link.type !== sourceTypes.DATA) {
    const inner = link.source;
    relation.push({
      targetTable: inner.tableId ?? '',
      type: link.type,
      fieldId: link.fieldId ?? '',
    });
    link = inner;
  }
  // A link without relations is no restriction, which differs from a filter whose root value is
  // null.
  if (relation.length === 0) return null;
  return { relation, fieldId: 'id', value: getRootId(link, context) ?? null };
}

function getRootId(link: BindingSource, context: EvaluationContext): unknown {
  // Parameters come first, for they are identified by paramId and may carry no selector.
  if (link.type === sourceTypes.PARAM) return context.getParams?.()[link.paramId ?? ''];
  if (!link.selector) throw new Error('The relation starts at no record');
  return selectors[link.selector.type](link, context);
}

export const encodeFilter = (filter?: RelationFilter | null): string =>
  filter ? encodeBase64Url(JSON.stringify(filter)) : '';
