import { useRef, useState } from 'react';
import { SECOND_TAP } from '../../platform/second-tap';
import type { HostProps, RunAction } from '../../runtime/types';

export const hasLoadingStates = (getFlags?: HostProps['getFlags']) =>
  Boolean(getFlags?.()?.hasUpdatedLoadingStates);

/**
 * Makes a tap handler of an action: while the action runs, the element is busy. Further taps are ignored
 * until then, and for a moment more: most actions end before the second of two taps. What has failed may be
 * tried again at once. The element need not be disabled, which would take the focus from it. Without an
 * action there is no handler.
 */
export function useBusyAction(action?: RunAction | null): {
  isBusy: boolean;
  run?: () => Promise<void>;
} {
  const [isBusy, setBusy] = useState(false);
  const isRunning = useRef(false);
  if (!action) return { isBusy };

  const run = async () => {
    if (isRunning.current) return;
    isRunning.current = true;
    setBusy(true);
    let hasRun = false;
    try {
      hasRun = (await action()) !== false;
    } catch (error) {
      // The action has already told the user; the element must become usable again.
      console.error('action failed', error);
    }
    setBusy(false);
    const release = () => {
      isRunning.current = false;
    };
    if (hasRun) setTimeout(release, SECOND_TAP);
    else release();
  };
  return { isBusy, run };
}
