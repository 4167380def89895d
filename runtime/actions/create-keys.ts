import { randomId } from '../../platform/random-id';
import { perOpening } from '../context/per-opening';
import type { ActionGroup, Services } from '../types';

type Place = Pick<Services, 'getOpening' | 'getBindings'>;

interface Attempt {
  key: string;
  /** The create has been sent: the service may have done it, whatever became of its answer. */
  isSent: boolean;
}

/** The creates whose group has not run to its end yet: the next tap goes on with them. */
const attempts = perOpening(() => new Map<string, Attempt>());

/** One group serves all rows of a list. */
const nameOf = ({ getBindings }: Place, actionId: string) =>
  JSON.stringify([actionId, getBindings?.()]);

const attemptAt = (place: Place, actionId: string) => attempts(place).get(nameOf(place, actionId));

/** The key under which the service knows this create, however often it is tried. */
export function createKeyOf(place: Place, actionId: string, isSent = false): string {
  const known = attemptAt(place, actionId);
  const key = known?.key ?? randomId();
  attempts(place).set(nameOf(place, actionId), { key, isSent: isSent || known?.isSent === true });
  return key;
}

export const isSecondTry = (place: Place, actionId: string): boolean =>
  attemptAt(place, actionId)?.isSent ?? false;

export function forgetCreates(place: Place, { actions = [] }: ActionGroup): void {
  for (const { id } of actions) attempts(place).delete(nameOf(place, id));
}
