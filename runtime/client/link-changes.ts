import { RETRY_INTERVAL } from '../constants';
import { mayPassLater } from '../values/errors';

interface LinkChange {
  /** Whether the link is made or ended. */
  method: string;
  outcome: Promise<void>;
}

/** The last change of each link, until the service has answered it for good. */
const unanswered = new Map<string, LinkChange>();

interface Manner {
  /** If the first try fails, the change is sent again until it is answered or another one has overtaken it. */
  mustArrive?: boolean;
  /** Whether the person who asked is still signed in. */
  isPresent(): boolean;
}

/** Sends a change once, whoever asks for it: a button writes the relation that it shows, and its actions do, too. */
export function changeLink(
  link: string,
  method: string,
  send: () => Promise<unknown>,
  { mustArrive, isPresent }: Manner,
): Promise<void> {
  const last = unanswered.get(link);
  if (last?.method === method) return last.outcome;

  const isLast = () => unanswered.get(link) === change;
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
  const change = { method, outcome: attempt() };
  unanswered.set(link, change);
  return change.outcome;
}
