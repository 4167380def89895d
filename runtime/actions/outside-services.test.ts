/*
 * Runs sign-in, API, custom and share actions against a fake service and checks the requests sent,
 * the alerts shown and what reaches the share sheet. Each test hands its replies to `open`, which
 * sets up the service before the market and returns the recorded requests beside the market's own
 * helpers. Platform modules are mocked, so no real dialog or file is involved.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { alert } from '../../platform/alert';
import { openShareSheet } from '../../platform/share';
import { fakeService, type Reply } from '../client/fixtures/fake-service';
import { type ActionType, actionTypes, sourceTypes } from '../constants';
import { changeValue } from '../store/form-inputs';
import type { ActionRecord, AppObject, OptionsOf, Source } from '../types';
import { opening, openMarket } from './fixtures/open-market';

/** Actions for apps that work with services of others, which ours does not. */

vi.mock('../../platform/alert', () => ({ alert: vi.fn() }));
vi.mock('../../platform/share', () => ({ openShareSheet: vi.fn() }));
// Every file reads as the same short data URI, which the picture case below expects as its shared
// url.
vi.mock('../../platform/file-base64', () => ({
  readAsDataURI: async () => 'data:image/png;base64,AAAA',
}));

/**
 * Only the parts that these actions read are filled in, hence the cast. The login endpoint puts
 * `city` into its path, and `tokenSource` names the field of the answer that holds the token.
 */
const app = {
  id: 'app',
  datasources: {
    db: { type: 'vemi-backend', tables: {} },
    weather: {
      type: 'api',
      baseURL: 'https://weather.example',
      collections: {
        users: {
          endpoints: [{ id: 'enter', type: 'custom', url: '/enter/:city', method: 'POST' }],
        },
      },
      auth: {
        login: {
          endpoint: { collectionId: 'users', endpointId: 'enter' },
          tokenSource: { fieldId: 'key' },
        },
      },
    },
  },
  externalUsers: { login: { authToken: { formattedKey: 'token' } } },
} as unknown as AppObject;

// The alert mock is shared by all tests, and its calls must be cleared for the exactly-once checks
// to hold.
beforeEach(() => {
  vi.mocked(alert).mockClear();
  for (const level of ['log', 'warn', 'error'] as const) {
    vi.spyOn(console, level).mockImplementation(() => {});
  }
});

function open(...replies: Reply[]) {
  const { requests } = fakeService(...replies);
  const market = openMarket({
    disableAnalytics: true,
    getApp: () => app,
    getBaseAPIURL: () => 'api',
    getImageUploadsBaseURL: () => 'https://images.example',
  });
  return { ...market, requests };
}

const action = <Type extends ActionType>(actionType: Type, options: OptionsOf<Type>) =>
  ({ id: actionType, actionType, options }) as ActionRecord;

it('signs in at an API, whose later requests carry the token', async () => {
  const options = { datasourceId: 'weather', params: { city: 'Derby' } };
  const enter = action(actionTypes.AUTHENTICATE_API, options);
  // The first reply supplies the token `sun`; the second refuses the same login, so one run
  // succeeds and the next fails.
  const { run, requests } = open({ body: { key: 'sun' } }, { status: 403 });
  expect(await run(enter)).toBe(true);
  expect(await run(enter)).toBe(false);
  const line = 'POST https://weather.example/enter/Derby';
  // The match is partial: the first entry leaves open whether an authorization was sent, while the
  // second must carry the token from the first answer.
  expect(requests).toMatchObject([{ line }, { line, authorization: 'Bearer sun' }]);
  expect(alert).toHaveBeenCalledExactlyOnceWith(
    'Invalid Credentials',
    expect.any(String),
    expect.any(Array),
  );
});

it('takes the page of an outside API for its answer', async () => {
  // The body is HTML rather than JSON, and the action must still succeed.
  const { run } = open({ body: '<p>Thank you!</p>' });
  const endpoint = { collectionId: 'users', endpointId: 'enter' };
  expect(await run(action(actionTypes.CALL_API, { datasourceId: 'weather', endpoint }))).toBe(true);
});

// A message under `data` in the refusal is shown as it is; without a body the general text takes
// its place.
it.each([
  ['its own words', { data: { message: 'Closed' } }, 'Closed'],
  ['no word', undefined, 'Login Failed'],
])('tells of a login that another service refuses with %s', async (_, body, message) => {
  const { run } = open({ status: 401, body });
  const login = action(actionTypes.AUTHENTICATE_EXTERNAL, { customActionId: 'enter' });
  expect(await run(login)).toBe(false);
  expect(alert).toHaveBeenCalledExactlyOnceWith(message);
});

it('hands what the service has worked out to the next action', async () => {
  const { run, requests } = open({ body: { response: { data: { total: 12 } } } });
  const total = { type: sourceTypes.CUSTOM_ACTION, customActionId: 'sum', key: 'total' };
  const fields = [{ fieldId: 'total', source: total }];
  // Both actions go into one run, because the second reads the result of the first through
  // `customActionId` and `key`.
  await run(
    action(actionTypes.CUSTOM, { customActionId: 'sum', source: { count: 3, appId: 'other' } }),
    action(actionTypes.CREATE_OBJECT, { datasourceId: 'db', tableId: 'bills', fields }),
  );
  // The app's own id replaces the `appId` given in the source, and the total of 12 is taken out of
  // the nested `response.data`.
  expect(requests.map(({ body }) => body)).toEqual([{ count: 3, appId: 'app' }, { total: 12 }]);
});

it.each([
  ['a text', 'text', 'Taco Bus', { title: 'Taco Bus', message: 'Taco Bus' }],
  [
    'a picture with its content',
    'image',
    { url: 'menu.png', filename: 'Menu' },
    { title: 'Menu', type: 'image/png', url: 'data:image/png;base64,AAAA' },
  ],
])('shares %s', async (_, dataType, value, shared) => {
  const { run, store } = open();
  // The value must be in the store before the run, as the input source finds it there under
  // `shared`.
  store.dispatch(changeValue(opening, 'shared', value));
  const source = { type: sourceTypes.INPUT, objectId: 'shared', dataType } as Source;
  await run(action(actionTypes.SHARE, { source }));
  // The share mock is not cleared between cases, so only its last call is compared.
  expect(openShareSheet).toHaveBeenLastCalledWith(expect.objectContaining(shared));
});
