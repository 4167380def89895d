import type { HostProps, RunAction } from '../../runtime/types';
import { IconButton, type IconLook } from './IconButton';
import { hasLoadingStates, useBusyAction } from './loading-states';

interface ActionIconProps extends IconLook {
  action?: RunAction | null;
  getFlags?: HostProps['getFlags'];
}

/** An icon that runs an action, with a spinner in its place until the action has ended. */
export function ActionIcon({ action, getFlags, ...look }: ActionIconProps) {
  const { isBusy, run } = useBusyAction(action);
  return (
    <IconButton {...look} onPress={hasLoadingStates(getFlags) ? run : action} isBusy={isBusy} />
  );
}
