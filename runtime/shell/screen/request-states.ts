import { mayPassLater } from '../../values/errors';

/** What a screen knows of one of its requests, apart from what is going on with it. */
interface RequestState {
  /** "refused": the service will not answer it, however often it is asked. */
  status: 'unknown' | 'answered' | 'refused';
  /** "waiting": it has failed, and is asked again in a while. */
  fetchStatus: 'idle' | 'fetching' | 'waiting';
}

const NEW: RequestState = { status: 'unknown', fetchStatus: 'idle' };

/** A failure keeps what is known. */
export function settle({ status }: RequestState, failure?: unknown): RequestState {
  if (failure === undefined) return { status: 'answered', fetchStatus: 'idle' };
  if (mayPassLater(failure)) return { status, fetchStatus: 'waiting' };
  return { status: status === 'answered' ? status : 'refused', fetchStatus: 'idle' };
}

/** Whether something is to be asked for that is not known yet, or that has failed. */
export const isDue = ({ status, fetchStatus }: RequestState): boolean =>
  fetchStatus === 'waiting' || (status === 'unknown' && fetchStatus === 'idle');

/** The requests of one open screen, by their names. */
export class RequestStates {
  private readonly states = new Map<string, RequestState>();
  /** Of each request, how often it was sent: the last one tells what is known. */
  private readonly turns = new Map<string, number>();
  private readonly listeners = new Set<() => void>();

  get = (name: string): RequestState => this.states.get(name) ?? NEW;

  isNew(name: string): boolean {
    return this.get(name).status === 'unknown' && this.get(name).fetchStatus === 'idle';
  }

  /** Resolves when the next request has been answered or has failed, at the latest after that time. */
  nextChange(milliseconds: number): Promise<void> {
    return new Promise((resolve) => {
      const end = () => {
        clearTimeout(timer);
        this.listeners.delete(end);
        resolve();
      };
      // Timers take no longer time than this.
      const timer = setTimeout(end, Math.min(milliseconds, 2 ** 31 - 1));
      this.listeners.add(end);
    });
  }

  tell(): void {
    for (const listener of this.listeners) listener();
  }

  /** Follows a request to its end. Others go on whatever that is, so a failure is handed back, not thrown. */
  async follow(name: string, send: () => Promise<unknown>): Promise<unknown> {
    const turn = (this.turns.get(name) ?? 0) + 1;
    this.turns.set(name, turn);
    this.states.set(name, { ...this.get(name), fetchStatus: 'fetching' });
    const failure = await send().then(
      () => undefined,
      (error) => error ?? new Error('No reason'),
    );
    const isLast = turn === this.turns.get(name);
    if (failure === undefined && !isLast)
      this.states.set(name, { ...this.get(name), status: 'answered' });
    if (isLast) this.states.set(name, settle(this.get(name), failure));
    this.tell();
    return failure;
  }
}
