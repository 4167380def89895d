import { IconButton, type IconLook } from './IconButton';
import { hasLoadingStates, useBusyAction } from './loading-states';
import type { Action, GetFlags } from './types';

interface ActionIconProps extends IconLook {
  action?: Action | null;
  getFlags?: GetFlags;
}

/** An icon that runs an action, with a spinner in its place until the action has ended. */
export function ActionIcon({ action, getFlags, ...look }: ActionIconProps) {
  const { isBusy, run } = useBusyAction(action);
  return (
    <IconButton {...look} onPress={hasLoadingStates(getFlags) ? run : action} isBusy={isBusy} />
  );
}
