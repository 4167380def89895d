import { isLink, isRelationType } from '../bindings/sources';
import { dataTypes, sourceTypes } from '../constants';
import type { BindingSource } from '../types';

/**
 * Related records travel inside the record or the rows that they belong to. An include path names
 * them: "belongsTo~F1.hasMany~F2" is the record that field F1 points to, with those of its field F2.
 */

/** The path of the relations between a link and the start of its chain; none without a relation. */
export function getIncludes(source: BindingSource): string[] {
  const segments: string[] = [];
  let link: unknown = source;
  while (isLink(link)) {
    if (isRelationType(link.type)) {
      segments.unshift(`${link.type.replace(/Relation$/, '')}~${link.fieldId}`);
    }
    link = link.source;
  }
  return segments.length > 0 ? [segments.join('.')] : [];
}

/** Whether nothing but relations lie between a link and one known record. */
export function isChainedRelations(source: BindingSource): boolean {
  let link = source;
  while (isLink(link.source)) {
    if (!isRelationType(link.type)) return false;
    link = link.source;
  }
  return link.type === sourceTypes.PARAM || (link.type === sourceTypes.DATA && !!link.selector);
}

/** Where the request of a chain starts: at its innermost link, or at a list of a list's records. */
export function getRootSource(source: BindingSource): BindingSource {
  let link = source;
  if (link.type === sourceTypes.AUTOSAVE && isLink(link.source)) link = link.source;
  while (isLink(link.source)) {
    const inner = link.source;
    if (link.dataType === dataTypes.LIST && inner.dataType === dataTypes.LIST) return link;
    link = inner;
  }
  return link;
}

/** What the objects in the rows of lists read, by the id of the list's binding. */
export type ChildrenByList = Map<string, string[]>;
export type IncludeByBinding = Map<string, string>;

/** What the outermost lists have to bring for their rows, and for the lists in their rows. */
export function getFlatIncludes(
  childrenByList: ChildrenByList,
  includeByBinding: IncludeByBinding,
): [listId: string, path: string][] {
  const children = new Set([...childrenByList.values()].flat());
  return [...childrenByList.keys()]
    .filter((listId) => !children.has(listId))
    .flatMap((listId) =>
      flattenInclude(listId, childrenByList, includeByBinding).map((path): [string, string] => [
        listId,
        path,
      ]),
    );
}

function flattenInclude(
  id: string,
  childrenByList: ChildrenByList,
  includeByBinding: IncludeByBinding,
): string[] {
  const own = includeByBinding.get(id);
  const inner = (childrenByList.get(id) ?? []).flatMap((child) =>
    flattenInclude(child, childrenByList, includeByBinding),
  );
  return own ? [own, ...inner.map((path) => `${own}.${path}`)] : inner;
}
