import { getKeyboardCloser } from '../../platform/keyboard';
import { asFirstOpening } from '../store/openings';
import { getCurrentToast } from '../store/toasts';
import type {
  ActionContext,
  DeferredOperation,
  Dispatch,
  PlainAction,
  ToastMessage,
} from '../types';

/**
 * What an action runs with for somebody who has tapped an object: all that it dispatches names the control,
 * and so does the toast that may come of it, however late.
 */
export function tapOn(objectId: string, context: ActionContext): ActionContext {
  const { getStore, getOpening, getBindings } = context;
  const store = getStore();
  const control = JSON.stringify([asFirstOpening(getOpening().id), objectId, getBindings()]);
  const closeKeyboard = getKeyboardCloser();
  const dispatch = ((action: PlainAction | DeferredOperation) =>
    typeof action === 'function'
      ? store.dispatch(action)
      : store.dispatch({ ...action, control, closeKeyboard })) as Dispatch;
  return { ...context, control, getStore: () => ({ ...store, dispatch }) };
}

/** The toast that an earlier tap on the same control has left. */
export function getLastFailure({ control, getStore }: ActionContext): ToastMessage | undefined {
  const toast = getCurrentToast(getStore().getState());
  return control && toast?.control === control ? toast : undefined;
}
