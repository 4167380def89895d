// @vitest-environment happy-dom
import { act } from 'react';
import { Keyboard, TextInput } from 'react-native';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { draw } from '../../../libraries/draw-in-test';
import { openMarket } from '../../actions/fixtures/open-market';
import { fakeService, lateReply } from '../../client/fixtures/fake-service';
import { actionTypes } from '../../constants';
import { initializeStore } from '../../store';
import { showNotification } from '../../store/notifications';
import { DEVICE_LOCATION_UNAVAILABLE, triggerToast, WRITE_FAILED } from '../../store/toasts';
import { Notifications } from './Notifications';
import { Toast } from './Toast';

// The toolkit skips all animations where it finds itself in a test.
vi.hoisted(() => vi.stubEnv('NODE_ENV', 'development'));

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

async function openOverlays(store = initializeStore()) {
  const { page, tap } = await draw(
    <Provider store={store as unknown as Store}>
      <Notifications />
      <Toast />
    </Provider>,
  );
  const pass = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds));
  const dispatch = (action: { type: string }) =>
    act(async () => {
      store.dispatch(action);
    });
  return { page, tap, pass, dispatch };
}

it('gives each toast its full time, also when it takes the place of another', async () => {
  const { page, tap, pass, dispatch } = await openOverlays();
  const opacity = () => {
    const toast = page.querySelector('[role="alert"]')?.parentElement;
    return toast ? Number(toast.style.opacity) : undefined;
  };
  await dispatch(triggerToast(DEVICE_LOCATION_UNAVAILABLE));
  await pass(3000);
  await dispatch(triggerToast(WRITE_FAILED));
  await pass(5400);
  expect(page.textContent).toContain('Action Cannot Be Completed');
  expect(opacity()).toBe(1);
  await pass(700);
  expect(opacity()).toBeUndefined();

  await dispatch(triggerToast(WRITE_FAILED));
  await pass(1000);
  await tap('alert');
  await pass(300);
  expect(opacity()).toBeUndefined();
});

it.each([
  ['closes the keyboard that was up at the tap', 'name', 'name', 1],
  ['leaves the keyboard to whoever types elsewhere by then', 'name', 'search', 0],
  ['leaves the keyboard to whoever has begun to type', null, 'search', 0],
])('the toast of a failed tap %s', async (_, atTheTap, atTheToast, times) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const dismiss = vi.spyOn(Keyboard, 'dismiss').mockReset();
  let field = atTheTap;
  // Only phones tell.
  Object.assign(TextInput.State, { currentlyFocusedInput: () => field });
  const answer = lateReply();
  fakeService(answer.reply);
  const market = openMarket({ disableAnalytics: true });
  const { page, pass, dispatch } = await openOverlays(market.store);

  const options = { datasourceId: 'db', tableId: 'spots' };
  market.tap('save', { id: '1', actionType: actionTypes.CREATE_OBJECT, options });
  field = atTheToast;
  await dispatch(triggerToast(WRITE_FAILED));
  expect(dismiss).not.toHaveBeenCalled();
  answer.arrive('lost');
  await pass(100);
  expect(page.textContent).toContain('Action Cannot Be Completed');
  expect(dismiss).toHaveBeenCalledTimes(times);
});

it('opens what a tapped banner tells of, and nothing when nobody taps', async () => {
  const { page, tap, pass, dispatch } = await openOverlays();
  const [first, second] = [vi.fn(), vi.fn()];
  await dispatch(showNotification({ title: 'Taco Bus is open' }, first));
  await pass(4900);
  await dispatch(showNotification({ title: 'Bao Van is open' }, second));
  await pass(4900);
  expect(page.textContent).toBe('Bao Van is open');
  await tap('button');
  await pass(300);
  expect(page.textContent).toBe('');
  expect(second).toHaveBeenCalledOnce();

  await dispatch(showNotification({ title: 'Taco Bus is open' }, first));
  await pass(5600);
  expect(page.textContent).toBe('');
  expect(first).not.toHaveBeenCalled();
});
