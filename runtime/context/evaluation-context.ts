import type { EvaluationContext, Services } from '../types';

/**
 * What a bound value may read at the place of an object. The store is not part of it: values are
 * computed while the object is drawn, when nothing may be written.
 */
export function getEvaluationContext(
  services: Services,
  listItemId?: string | number,
): EvaluationContext {
  const { getParams, getBinding, getBindingsList, getApp, getFlags } = services;
  const { getFileUploadsBaseURL, getImageUploadsBaseURL } = services;
  return {
    getParams,
    getBinding,
    getBindingsList,
    getApp,
    getFlags,
    getFileUploadsBaseURL,
    getImageUploadsBaseURL,
    listItemId,
  };
}
