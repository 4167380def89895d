// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { fakeService, type Reply } from '../../../client/fixtures/fake-service';
import { TARGET_FORGOT_PASSWORD, TARGET_RESET_PASSWORD } from '../../../constants';
import { typeInto } from '../../../inputs/fixtures/type-into';
import { fakeJWT, setAuthToken } from '../../../store/auth';
import { link, openApp, screen } from '../../fixtures/open-app';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

async function openForm(target: string, ...replies: Reply[]) {
  const { requests } = fakeService(...replies);
  const app = await openApp([screen('login', link(target))]);
  await app.tap(`to ${target}`);
  const field = () => app.top().querySelector('input') as HTMLInputElement;
  return { ...app, requests, field, enter: (text: string) => typeInto(field(), text) };
}

it('sends a temporary password to an address, once it is one', async () => {
  const { requests, store, field, enter, tap, text } = await openForm(
    TARGET_FORGOT_PASSWORD,
    { status: 500 },
    {},
  );
  await act(async () => void store.dispatch(setAuthToken('db', fakeJWT({ userId: 7 }))));
  await enter('abc');
  await tap('Submit');
  expect(text()).toContain('Please enter a valid email address abc');
  expect(requests).toEqual([]);

  // Browsers cut off the blank in a field for addresses, phones do not.
  field().type = 'text';
  await enter('ada@plates.example ');
  expect(text()).not.toContain('valid email');
  await tap('Submit');
  expect(text()).toContain('An error occurred, please try again');
  await tap('Submit');
  expect(text()).toContain('We sent an email to ada@plates.example');
  expect(requests.at(-1)).toEqual({
    line: 'POST /databases/db/sessions/forgot_password',
    authorization: undefined,
    body: { email: 'ada@plates.example', appName: 'Test' },
  });
  await tap('Awesome');
  expect(text()).toContain('to ');
});

it('takes a new password from whoever came with a temporary one', async () => {
  const { requests, store, enter, tap, text } = await openForm(
    TARGET_RESET_PASSWORD,
    { body: '<html>' },
    { body: 'OK' },
  );
  const token = fakeJWT({ userId: 7 });
  await act(async () => void store.dispatch(setAuthToken('db', token)));
  await tap('Submit');
  expect(text()).toContain('Passwords can not be empty');
  expect(requests).toEqual([]);

  await enter('hunter2');
  await tap('Submit');
  expect(text()).toContain('Create New Password');
  await tap('Submit');
  expect(text()).toContain('to ');
  expect(requests.at(-1)).toEqual({
    line: 'POST /databases/db/sessions/reset_password',
    authorization: `Bearer ${token}`,
    body: { appName: 'Test', id: 7, password: 'hunter2' },
  });
});
