import { normalizeURL } from '../../client/urls';
import { bindingTypes, dataTypes } from '../../constants';
import type { BindingSource, LayoutNode } from '../../types';

/** Where the page of a web view lies: in the value that the object is bound to, else in its own address. */
export function getPageAddress(
  { dataBinding }: Pick<LayoutNode, 'dataBinding'>,
  bindingData: unknown,
  uri: unknown,
): string {
  const isBound = dataBinding?.bindingType === bindingTypes.SET_URI;
  const address = isBound ? bindingData : normalizeURL(uri as string);
  return typeof address === 'string' && !isScript(address) ? address : '';
}

/** Whether the object shows what somebody has uploaded, and that is no picture. */
export function isDocument({ dataBinding }: Pick<LayoutNode, 'dataBinding'>): boolean {
  const { isUploadURL, source } = (dataBinding?.source ?? {}) as BindingSource;
  return isUploadURL === true && (source as BindingSource).dataType !== dataTypes.IMAGE;
}

/** Addresses come from what people write into records: one must not run as a part of the app. */
function isScript(address: string): boolean {
  try {
    return new URL(address).protocol === 'javascript:';
  } catch {
    return false;
  }
}
