import { beforeEach, describe, expect, it, vi } from 'vitest';
import { storage } from '../../platform/storage';
import { initializeStore } from '.';
import {
  changeValue,
  fillIn,
  getInputsOf,
  getValue,
  markSecret,
  markSent,
  setDefaultValue,
} from './form-inputs';
import { clickNotification, showNotification } from './notifications';
import { getOpeningId } from './openings';
import { persistStore } from './persistence';
import { evaluateRandomNumber, getRandomNumber, resetRandomNumbers } from './random';
import { DEVICE_LOCATION_UNAVAILABLE, triggerToast } from './toasts';

const opening = { id: 'home {} 1' };
const [first, second] = [1, 2].map((count) => ({ id: getOpeningId('home', count) }));

const stored = new Map<string, string>();

beforeEach(() => {
  stored.clear();
  vi.useFakeTimers();
  vi.spyOn(storage, 'getItem').mockImplementation(async (key) => stored.get(key) ?? null);
  vi.spyOn(storage, 'setItem').mockImplementation(async (key, value) => {
    stored.set(key, value);
  });
});

describe('after a restart', () => {
  async function restart(before: (store: ReturnType<typeof initializeStore>) => void) {
    const store = initializeStore();
    await persistStore(store);
    before(store);
    await vi.runAllTimersAsync();
    const restarted = initializeStore();
    await persistStore(restarted);
    return restarted.getState();
  }

  it('brings back inputs, random numbers and a banner without its callback', async () => {
    const state = await restart(({ dispatch }) => {
      dispatch(changeValue(opening, 'name', 'Taco Bus'));
      dispatch(evaluateRandomNumber({ id: 'dice', componentId: 's', offset: 6, multiple: 0 }));
      dispatch(showNotification({ title: 'Open now' }, () => {}));
      dispatch(triggerToast(DEVICE_LOCATION_UNAVAILABLE));
    });
    expect(getInputsOf(state, opening).values).toEqual({ name: 'Taco Bus' });
    expect(getRandomNumber(state.random, 'dice')).toBe(6);
    expect(state.notifications).toMatchObject({
      notification: { title: 'Open now' },
      callback: null,
    });
    expect(state.toasts.toast).toBeNull();
  });

  it('still knows what was entered and not sent, however often that happens, but no default', async () => {
    await restart(({ dispatch, getState }) => {
      dispatch(setDefaultValue(opening, 'until', 'Monday'));
      dispatch(fillIn(opening, { name: 'Taco Bus', city: 'Derby', phone: '123' }));
      dispatch(changeValue(opening, 'name', 'Taco Train'));
      dispatch(changeValue(opening, 'city', 'Wichita'));
      dispatch(markSent(opening, ['city'], getState()));
    });
    const state = await restart(({ dispatch }) => {
      dispatch(fillIn(opening, { name: 'Taco Truck', city: 'Goddard' }));
    });
    expect(getInputsOf(state, opening).values).toEqual({ name: 'Taco Train' });
  });

  it('forgets what was left on an earlier visit once a later one has sent it', async () => {
    const state = await restart(({ dispatch, getState }) => {
      dispatch(changeValue(first, 'place', 'Derby'));
      dispatch(changeValue(first, 'note', 'Closed on Monday'));
      dispatch(changeValue(second, 'place', 'Wichita'));
      dispatch(markSent(second, ['place'], getState()));
    });
    expect(getInputsOf(state, first).values).toEqual({ note: 'Closed on Monday' });
  });

  it('knows what was entered on another visit while something was being sent', async () => {
    const state = await restart(({ dispatch, getState }) => {
      dispatch(changeValue(first, 'place', 'Wichita'));
      const read = getState();
      dispatch(changeValue(second, 'place', 'Goddard'));
      dispatch(markSent(first, ['place'], read));
    });
    expect(getInputsOf(state, first).values).toEqual({ place: 'Goddard' });
  });

  it('knows no password and no running upload, nor does the storage', async () => {
    const state = await restart(({ dispatch }) => {
      markSecret('form-password');
      dispatch(changeValue(opening, 'form-password', 'hunter2'));
      const meta = { tableId: 'users', objectId: 7, object: { password: 'hunter2' } };
      dispatch({ type: 'UPDATE_OBJECT_PENDING', meta });
      dispatch(changeValue(opening, 'photo', { _pending: true, preview: 'file:a.jpg' }));
      dispatch(changeValue(opening, 'name', 'Taco Bus'));
    });
    expect(getInputsOf(state, opening).values).toEqual({ name: 'Taco Bus' });
    expect([...stored.values()].join()).not.toContain('hunter2');
  });

  it.each([
    ['rubbish', 'no JSON'],
    ['a value of another form', '{"formInputs":3,"random":{"numbers":"x"}}'],
    ['one of another form inside', '{"formInputs":{"values":null,"defaultValues":null}}'],
  ])('starts afresh from %s', async (_, copy) => {
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    stored.set('root', copy);
    const store = initializeStore();
    await persistStore(store);
    expect(getValue(store.getState(), opening, 'name')).toBeUndefined();
    store.dispatch(changeValue(opening, 'name', 'Taco Bus'));
    expect(getInputsOf(store.getState(), opening).values).toEqual({ name: 'Taco Bus' });
    expect(store.getState().random.numbers).toEqual([]);
  });
});

describe('a promise action', () => {
  it('lets the slices see the outcome before the one who dispatched it', async () => {
    const store = initializeStore();
    const refusal = new Error('refused');
    const write = store.dispatch({
      type: 'CREATE_OBJECT',
      payload: () => Promise.reject(refusal),
      meta: { tableId: 't' },
    });
    vi.spyOn(console, 'error').mockImplementation(() => {});
    await expect(write).rejects.toBe(refusal);
    expect(store.getState().toasts.toast?.body).toBe('Action Cannot Be Completed');
  });

  it('resolves to the value, as a deferred operation does to its result', async () => {
    const { dispatch } = initializeStore();
    const fetched = dispatch((run) => run({ type: 'ANY', payload: Promise.resolve(7) }));
    await expect(fetched).resolves.toEqual({ value: 7 });
  });
});

describe('banners', () => {
  it('run their own callback once, after they have gone', () => {
    const { dispatch, getState } = initializeStore();
    const [first, second] = [vi.fn(), vi.fn()];
    dispatch(showNotification({ title: '1' }, first));
    const firstId = getState().notifications.notification?.id;
    dispatch(showNotification({ title: '2' }, second));
    expect(getState().notifications.notification?.id).toBe((firstId as number) + 1);
    dispatch(clickNotification());
    dispatch(clickNotification());
    expect(getState().notifications.notification).toBeNull();
    expect(second).not.toHaveBeenCalled();
    vi.runAllTimers();
    expect(second).toHaveBeenCalledOnce();
    expect(first).not.toHaveBeenCalled();
  });

  it('are told apart from one that the device has kept', async () => {
    stored.set('root', '{"notifications":{"notification":{"id":1000}}}');
    const store = initializeStore();
    await persistStore(store);
    store.dispatch(showNotification({ title: 'Open now' }, () => {}));
    expect(store.getState().notifications.notification?.id).toBe(1001);
  });
});

it('keeps the first random number of an id, until its screen resets it', () => {
  const { dispatch, getState } = initializeStore();
  const draw = (id: string, componentId: string, offset: number) =>
    dispatch(evaluateRandomNumber({ id, componentId, offset, multiple: 0 }));
  draw('a', 'home', 1);
  draw('a', 'home', 2);
  draw('b', 'map', 3);
  expect(getRandomNumber(getState().random, 'a')).toBe(1);
  dispatch(resetRandomNumbers('home'));
  expect(getState().random.numbers.map(({ id }) => id)).toEqual(['b']);
});
