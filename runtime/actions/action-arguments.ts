import { isLink } from '../bindings/sources';
import { getData } from '../client/file-content';
import { uploadContent } from '../client/uploads';
import { dataTypes, sourceTypes } from '../constants';
import { triggerToast, WRITE_FAILED } from '../store/toasts';
import type { ActionContext, ActionRecord, Binding, BindingSource } from '../types';
import { messageOf } from '../values/errors';

/** A file that a library component hands to its action. */
interface FileArgument {
  uri?: string;
  data?: string;
  filename: string;
  /** The stored name, once the file has been uploaded. */
  url?: string;
}

/**
 * Uploads the files that a component has handed to an action and that its fields read. The stored name
 * is put on the argument itself, which the resolved values hold too.
 */
export async function uploadActionArguments(
  { options }: ActionRecord,
  context: ActionContext,
): Promise<void> {
  if (!options || !('fields' in options)) return;
  for (const { source } of options.fields ?? []) {
    const sources = Array.isArray(source)
      ? source.map((part) => (part as Binding | undefined)?.source)
      : [source];
    for (const link of sources) {
      if (!isLink(link) || link.type !== sourceTypes.ACTION_ARGUMENT) continue;
      if (await fileUpload(link, context)) continue;
      context.getStore().dispatch(triggerToast(WRITE_FAILED));
      throw new Error('A file could not be uploaded');
    }
  }
}

/** Resolves to whether the argument can be written: it is no file, or its file has been stored. */
async function fileUpload(source: BindingSource, context: ActionContext): Promise<boolean> {
  const isFile = source.dataType === dataTypes.FILE || source.dataType === dataTypes.IMAGE;
  const argument = context.getActionArguments?.(source.argumentIndex ?? 0) as
    | FileArgument
    | undefined;
  if (!isFile || !argument) return true;
  try {
    const content = await getData(argument.filename, argument.data, argument.uri);
    const { data } = await uploadContent(context.getBaseURL(), content);
    argument.url = data.url;
  } catch (error) {
    console.warn('error uploading file', messageOf(error));
  }
  return Boolean(argument.url);
}
