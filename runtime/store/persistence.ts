import { storage } from '../../platform/storage';
import type { FormInputsState, RootState, RuntimeStore } from '../types';
import { isMap, type ValueMap } from '../values/maps';
import { throttle } from '../values/timing';
import { isSecret } from './form-inputs';

/** The slices that survive a restart. The session comes back through its own, protected keys. */
export type StoredState = Pick<RootState, 'notifications' | 'formInputs' | 'random'>;

const KEY = 'root';
const WRITE_INTERVAL = 250;

export const RESTORE = '@@tag/persistence/RESTORE';

/** Lays the stored copy over the initial state, then keeps the copy up to date. */
export async function persistStore(store: RuntimeStore): Promise<void> {
  const stored = await readStoredState();
  if (stored) store.dispatch({ type: RESTORE, stored });

  let written = storedPart(store.getState());
  const write = throttle(() => {
    storage.setItem(KEY, serialize(written)).catch((error) => {
      console.warn('The state could not be stored', error);
    });
  }, WRITE_INTERVAL);

  store.subscribe(() => {
    const current = storedPart(store.getState());
    if (Object.keys(current).every((key) => isSameSlice(current, written, key))) return;
    written = current;
    write();
  });
}

/** The app starts even when its storage cannot be read or holds something else. */
async function readStoredState(): Promise<Partial<StoredState> | null> {
  try {
    const stored: unknown = JSON.parse((await storage.getItem(KEY)) ?? 'null');
    if (!isMap(stored)) return null;
    const { notifications, formInputs, random } = stored;
    return {
      ...(isMap(notifications) && {
        notifications: { notification: null, ...notifications, callback: null },
      }),
      ...(isMap(formInputs) && {
        formInputs: {
          values: asMap(formInputs.values),
          defaultValues: asMap(formInputs.defaultValues),
        },
      }),
      ...(isMap(random) && { random: { numbers: [], ...random } }),
    } as Partial<StoredState>;
  } catch (error) {
    console.warn('The stored state could not be read', error);
    return null;
  }
}

const asMap = (value: unknown): ValueMap => (isMap(value) ? value : {});

const storedPart = ({ notifications, formInputs, random }: RootState): StoredState => ({
  notifications,
  formInputs,
  random,
});

const isSameSlice = (a: StoredState, b: StoredState, key: string) =>
  a[key as keyof StoredState] === b[key as keyof StoredState];

function serialize({ notifications, formInputs, random }: StoredState): string {
  return JSON.stringify({
    notifications: { notification: notifications.notification },
    formInputs: withoutSecrets(formInputs),
    random,
  });
}

/** Passwords stay out of the storage, and a running upload would come back as running for ever. */
function withoutSecrets({ values, defaultValues }: FormInputsState): FormInputsState {
  const storable = (inputs: Record<string, unknown>) =>
    Object.fromEntries(
      Object.entries(inputs).filter(
        ([inputId, value]) => !isSecret(inputId) && !(isMap(value) && value._pending),
      ),
    );
  return { values: storable(values), defaultValues: storable(defaultValues) };
}
