import { deleteRecord } from '../client/writes';
import { selectors } from '../constants';
import { triggerToast, WRITE_FAILED } from '../store/toasts';
import type { BindingSource } from '../types';
import { type Handler, isId, readValue } from './run';

export const deleteObject: Handler<'deleteObject'> = async ({
  options,
  values,
  context,
  dispatch,
}) => {
  if (!options.bindingId) return 'skipped';
  const source = options.bindingId as BindingSource;
  const { datasourceId = '', tableId = '' } = source;
  const id = readValue(values, 'bindingId');
  if (isId(id)) {
    await deleteRecord(context, { datasourceId, tableId, id });
  } else if (source.selector?.type === selectors.CURRENT_USER) {
    // Somebody whose session has ended must not be told that the account is gone.
    dispatch(triggerToast(WRITE_FAILED));
    throw new Error('Nobody is signed in whose record could be deleted');
  }
  return 'done';
};
