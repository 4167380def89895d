import { selectors } from '../bindings/selectors';
import { isBinding, isLink } from '../bindings/sources';
import { unsafeGetToken } from '../store/auth';
import type { ActionContext, Source } from '../types';

/** The id of the record that a source selects, whether or not the record itself is in the store. */
export function getId(source: Source, context: ActionContext): unknown {
  const link = isBinding(source) ? source.source : source;
  if (!isLink(link) || !link.selector) return undefined;
  const { getParams, createdObjects, getBinding } = context;
  const authToken = unsafeGetToken(link.datasourceId);
  return selectors[link.selector.type]?.(link, {
    getParams,
    createdObjects,
    getBinding,
    authToken,
  });
}

export const isId = (id: unknown): id is string | number =>
  (typeof id === 'string' && id !== '') || typeof id === 'number';
