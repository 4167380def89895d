import { storage } from '../../platform/storage';
import type { Inputs, PendingChange, RootState, RuntimeStore } from '../types';
import { isEqual } from '../values/equal';
import { isMap, type ValueMap } from '../values/maps';
import { throttle } from '../values/timing';
import { isSecret } from './form-inputs';
import { asFirstOpening } from './openings';
import { isLasting, restoreChanges } from './pending-changes';

interface Keeping<Slice> {
  /** What is stored of the slice. */
  write(slice: Slice): ValueMap;
  /** The slice at the next start. The stored copy may be damaged, and must not end the app each time. */
  read(stored: ValueMap, initial: Slice): Slice;
}

/** What survives a restart. The sessions come back through their own, protected keys. */
const kept: { [Name in keyof RootState]?: Keeping<RootState[Name]> } = {
  auth: {
    write: ({ hasTemporaryPassword }) => ({ hasTemporaryPassword }),
    read: (stored, initial) => {
      const hasTemporaryPassword = stored.hasTemporaryPassword === true;
      return { ...initial, hasTemporaryPassword, userUsedTemporaryLogin: hasTemporaryPassword };
    },
  },
  notifications: {
    write: ({ notification }) => ({ notification }),
    read: ({ notification }) => ({
      notification: isBanner(notification) ? notification : null,
      callback: null,
    }),
  },
  formInputs: {
    write: (openings) =>
      Object.fromEntries(
        Object.entries(openings)
          .map(([id, inputs]) => [id, { values: getUnsent(inputs) }] as const)
          .filter(([, { values }]) => Object.keys(values).length > 0),
      ),
    // Nobody may ever come back to some of them: only the last few are kept.
    read: (openings) =>
      Object.fromEntries(
        Object.entries(openings)
          .slice(-KEPT_OPENINGS)
          .flatMap(([id, inputs]) =>
            isMap(inputs) && isMap(inputs.values)
              ? [[asFirstOpening(id), restore(inputs.values)]]
              : [],
          ),
      ),
  },
  // Records come anew from the service, but not what it has yet to hear of them.
  data: {
    write: ({ pendingChanges = [] }) => ({ changes: pendingChanges.filter(isLasting) }),
    read: ({ changes }, initial) =>
      Array.isArray(changes) ? restoreChanges(initial, changes.filter(isChange)) : initial,
  },
  random: {
    write: ({ numbers }) => ({ numbers }),
    read: ({ numbers }) => ({ numbers: Array.isArray(numbers) ? numbers : [] }),
  },
};

type Slice = keyof RootState;
const slices = Object.keys(kept) as Slice[];
const keepingOf = (slice: Slice) => kept[slice] as Keeping<unknown>;

export type StoredState = Partial<RootState>;

const KEY = 'root';
const WRITE_INTERVAL = 250;
const KEPT_OPENINGS = 20;

export const RESTORE = '@@tag/persistence/RESTORE';

/** Lays the stored copy over the initial state, then keeps the copy up to date. */
export async function persistStore(store: RuntimeStore): Promise<void> {
  const stored = await readStoredState(store.getState());
  if (stored) store.dispatch({ type: RESTORE, stored });

  let written = store.getState();
  const write = throttle(() => {
    storage.setItem(KEY, serialize(written)).catch((error) => {
      console.warn('The state could not be stored', error);
    });
  }, WRITE_INTERVAL);

  store.subscribe(() => {
    const current = store.getState();
    if (isSameCopy(current, written)) return;
    written = current;
    write();
  });
}

/** Whether both have the same copy: records come all the time, and none of them is kept. */
const isSameCopy = (a: RootState, b: RootState): boolean =>
  slices.every((slice) =>
    slice === 'data' ? a.data.pendingChanges === b.data.pendingChanges : a[slice] === b[slice],
  );

/** The app starts even when its storage cannot be read or holds something else. */
async function readStoredState(initial: RootState): Promise<StoredState | null> {
  try {
    const stored: unknown = JSON.parse((await storage.getItem(KEY)) ?? 'null');
    if (!isMap(stored)) return null;
    const found = slices.filter((slice) => isMap(stored[slice]));
    return Object.fromEntries(
      found.map((slice) => [slice, keepingOf(slice).read(stored[slice], initial[slice])]),
    );
  } catch (error) {
    console.warn('The stored state could not be read', error);
    return null;
  }
}

const serialize = (state: RootState): string =>
  JSON.stringify(
    Object.fromEntries(slices.map((slice) => [slice, keepingOf(slice).write(state[slice])])),
  );

const isChange = (value: unknown): value is PendingChange =>
  isMap(value) && isMap(value.before) && typeof value.write?.url === 'string';

const isText = (value: unknown) => value === undefined || typeof value === 'string';

const isBanner = (value: unknown): value is RootState['notifications']['notification'] =>
  isMap(value) && typeof value.id === 'number' && isText(value.title) && isText(value.body);

/**
 * What somebody has entered and not sent yet. Passwords stay out of the storage, and a running upload would
 * come back as running for ever.
 */
const getUnsent = ({ values, defaultValues }: Inputs): ValueMap =>
  Object.fromEntries(
    Object.entries(values).filter(
      ([inputId, value]) =>
        !isEqual(value, defaultValues[inputId]) &&
        !isSecret(inputId) &&
        !(isMap(value) && value._pending),
    ),
  );

const restore = (values: ValueMap): Inputs => ({
  values,
  defaultValues: {},
  restored: Object.fromEntries(Object.keys(values).map((inputId) => [inputId, true])),
});
