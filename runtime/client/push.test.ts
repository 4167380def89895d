import { expect, it, vi } from 'vitest';
import { getInitialMessage, listenForMessages, type PushListeners } from '../../platform/push';
import { register } from './push';

vi.mock('../../platform/push', () => ({
  getPushToken: async () => 'device',
  getInitialMessage: vi.fn(),
  listenForMessages: vi.fn(),
}));

it('leads to what a message is about, however it was opened, and announces it only in the app', async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const about = (vendor: string) => ({
    data: { target: 'profile', appId: 'app', vendor },
    notification: { title: 'Open now' },
  });
  const route = (vendor: string) => ({ target: 'profile', params: { vendor } });
  let listeners = {} as PushListeners;
  vi.mocked(listenForMessages).mockImplementation((given) => {
    listeners = given;
    return () => {};
  });
  vi.mocked(getInitialMessage).mockResolvedValue(about('1'));

  const onNotification = vi.fn();
  register({ onRegister: () => {}, onNotification });
  await vi.waitFor(() => expect(onNotification).toHaveBeenCalled());
  listeners.onOpened(about('2'));
  listeners.onMessage(about('3'));
  const noText = { text: 'of a sender who means harm' } as unknown as string;
  listeners.onMessage({ ...about('4'), notification: { title: noText, body: 'Tacos' } });
  expect(onNotification.mock.calls).toEqual([
    [route('1')],
    [route('2')],
    [route('3'), { title: 'Open now' }],
    [route('4'), { body: 'Tacos' }],
  ]);
});
