import { RETRY_INTERVAL } from '../constants';
import { mayPassLater } from '../values/errors';

interface LinkChange {
  /** A name for the two records and their relation. */
  link: string;
  isLinked: boolean;
  send(): Promise<unknown>;
  /** After a failure, the change is sent again until it is answered or another one has overtaken it. */
  mustArrive?: boolean;
  /** Whether the person who asked is still signed in. */
  isPresent(): boolean;
}

/** Of each link the last change, until the service has answered it for good. */
const unanswered = new Map<string, { change: LinkChange; outcome: Promise<void> }>();

/** Sends a change once, however many ask for it: a button writes the relation that it shows, as do its actions. */
export function changeLink(change: LinkChange): Promise<void> {
  const { link, isLinked, send, mustArrive, isPresent } = change;
  const last = unanswered.get(link);
  if (last?.change.isLinked === isLinked && last.change.isPresent()) return last.outcome;

  const isLast = () => unanswered.get(link)?.change === change;
  const forget = () => isLast() && unanswered.delete(link);
  const attempt = async (): Promise<void> => {
    try {
      await send();
      forget();
    } catch (error) {
      if (!mustArrive || !mayPassLater(error)) {
        forget();
        throw error;
      }
      setTimeout(() => {
        if (isLast() && isPresent()) attempt().catch(() => {});
        else forget();
      }, RETRY_INTERVAL);
    }
  };
  const outcome = attempt();
  unanswered.set(link, { change, outcome });
  return outcome;
}
