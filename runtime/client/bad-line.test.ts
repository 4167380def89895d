import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { storage } from '../../platform/storage';
import { fakeJWT, logout, setAuthToken } from '../store/auth';
import { getItemById, getPendingChanges } from '../store/data';
import { isWaiting } from '../store/pending-changes';
import { persistStore } from '../store/persistence';
import { openSpotList, row, spots } from './fixtures/spot-list';
import { resendPendingChanges } from './pending-changes';
import { updateRecord } from './writes';

beforeEach(() => {
  vi.useFakeTimers({ now: Date.parse('2024-05-01T10:00:00.000Z') });
  for (const method of ['log', 'error'] as const) vi.spyOn(console, method).mockReturnValue();
});

afterEach(() => vi.useRealTimers());

const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);

/** Numbers between 0 and 1, the same ones each time. */
function randomFrom(seed: number): () => number {
  let state = seed * 7919;
  return () => {
    state = (state * 48271) % 2147483647;
    return state / 2147483647;
  };
}

/** A spot at the service, and its owner's phone, whose requests get lost on their way there or back. */
class BadLine {
  readonly spot: Record<string, unknown> = { ...row(1), isOpen: false };
  /** What was tapped last, as far as it must be true in the end. */
  expected: Record<string, unknown> = {};
  private phone = openSpotList();
  private losses = 0;
  private copy = 'null';
  private count = 0;

  constructor(private readonly random: () => number) {
    vi.stubGlobal('fetch', async (url: string, { body }: RequestInit) => {
      await this.travel();
      if (body) this.save(JSON.parse(body as string));
      const answer = JSON.stringify(url.includes('/spots/1') ? this.spot : [this.spot]);
      await this.travel();
      return new Response(answer);
    });
    vi.spyOn(storage, 'getItem').mockImplementation(async () => this.copy);
    vi.spyOn(storage, 'setItem').mockImplementation(async (_, copy) => {
      this.copy = copy;
    });
  }

  private async travel() {
    const isLost = this.random() < this.losses;
    await new Promise((resolve) => setTimeout(resolve, this.random() ** 3 * 2000));
    if (isLost) throw new TypeError('Failed to fetch');
  }

  private save(values: object) {
    Object.assign(this.spot, values, { updated_at: new Date().toISOString() });
  }

  get shown() {
    return getItemById(this.phone.store.getState(), 'spots', 1);
  }

  get waiting() {
    return getPendingChanges(this.phone.store.getState()).filter(isWaiting);
  }

  async start() {
    this.phone = openSpotList();
    const { store } = this.phone;
    await persistStore(store);
    store.dispatch(setAuthToken('ds', fakeJWT({ userId: 1 })));
    store.dispatch(resendPendingChanges());
    await this.look();
  }

  private async look() {
    this.phone.fetchList();
    await pass(5);
  }

  async end() {
    this.losses = 1;
    this.phone.store.dispatch(logout(['ds']));
    await pass(5);
  }

  async recover() {
    this.losses = 0;
    await pass(30);
    await this.look();
  }

  private readonly steps = {
    tap: () => {
      if (this.shown) this.phone.change(this.chooseValues());
    },
    tapAndWait: async () => {
      this.steps.tap();
      await pass(this.random() * 100);
    },
    /** Now or never: without an answer, nobody knows which of them it was. */
    open: () => {
      if (!this.shown) return;
      const values = this.chooseValues();
      const place = { ...spots, id: 1 };
      updateRecord(this.phone.services, place, values, { isNowOrNever: true }).catch(() => {
        for (const [field, value] of Object.entries(values)) {
          if (this.expected[field] === value) delete this.expected[field];
        }
      });
    },
    wait: () => pass(this.random() * 200),
    changeLine: () => {
      this.losses = Math.floor(this.random() * 3) / 2;
    },
    /** The phone ends the app: what it had stored by then is all that is left. */
    restart: async () => {
      await pass(1);
      const { copy, losses } = this;
      await this.end();
      Object.assign(this, { copy, losses });
      await this.start();
    },
    /** The phone has no connection for a while, and its owner takes another one, and may come back to it. */
    changeElsewhere: async () => {
      this.losses = 1;
      await pass(5 + this.random() * 200);
      this.count += 1;
      const field = this.random() < 0.5 ? 'until' : 'about';
      this.save({ [field]: this.count });
      // A change that the phone has still to send falls as a whole, and each holds this field.
      if (field === 'until') this.expected = {};
      this.expected[field] = this.count;
      await pass(1);
      if (this.random() < 0.5) await this.steps.tapAndWait();
      await this.recover();
      expect(this.spot).toMatchObject(this.expected);
    },
  };

  /** As forms have them: some fields with a value that none has had before, and the others as they are shown. */
  private chooseValues(): Record<string, unknown> {
    this.count += 1;
    const fields = ['until', ...['name', 'stars'].filter(() => this.random() < 0.5)];
    const values: Record<string, unknown> = {
      ...Object.fromEntries(fields.map((field) => [field, this.count])),
      isOpen: this.random() < 0.5,
    };
    Object.assign(this.expected, values);
    return { ...values, about: this.shown?.about };
  }

  async live() {
    const steps = Object.values(this.steps);
    for (let left = 40; left > 0; left -= 1) {
      await steps[Math.floor(this.random() * steps.length)]();
    }
  }
}

it('keeps what was tapped last on a bad line, and what was changed elsewhere meanwhile', async () => {
  for (let walk = 1; walk <= 300; walk += 1) {
    const line = new BadLine(randomFrom(walk));
    await line.start();
    await line.live();
    await line.recover();
    expect(line.spot, `walk ${walk}`).toMatchObject(line.expected);
    expect(line.shown, `walk ${walk}`).toMatchObject(line.spot);
    expect(line.waiting, `walk ${walk}`).toEqual([]);
    await line.end();
  }
});
