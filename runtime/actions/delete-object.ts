import { deleteObject } from '../client/records';
import { selectors } from '../constants';
import { triggerToast, WRITE_FAILED } from '../store/toasts';
import type { BindingSource } from '../types';
import { type Handler, isId, readValue, skipped } from './run';

export const deleteRecord: Handler = async ({ options, values, context, dispatch, state }) => {
  if (!options.bindingId) return skipped;
  const source = options.bindingId as BindingSource;
  const { datasourceId = '', tableId = '' } = source;
  const objectId = readValue(values, 'bindingId');
  if (isId(objectId)) {
    await dispatch(
      deleteObject(context.getBaseURL(), {
        datasourceId,
        tableId,
        objectId,
        datasource: context.getDatasources()[datasourceId],
        getParams: context.getParams,
        state,
      }),
    );
  } else if (source.selector?.type === selectors.CURRENT_USER) {
    // Somebody whose session has ended must not be told that the account is gone.
    dispatch(triggerToast(WRITE_FAILED));
    throw new Error('Nobody is signed in whose record could be deleted');
  }
  return undefined;
};
