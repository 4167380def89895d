import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { requestLocationPermission } from '../../../platform/location';
import { setPlatformName } from '../../../platform/platform-name';
import { initTracing } from '../../../platform/tracing';
import { executeAction } from '../../actions';
import {
  bind,
  datasources,
  field,
  fromRoute,
  input,
  list,
  type Market,
  openMarket,
  record,
} from '../../bindings/fixtures/market';
import { tellTime } from '../../store/clock';
import { getCollection } from '../../store/data';
import type {
  ActionRecord,
  BindingSource,
  DataModel,
  ScreenDefinition,
  Services,
} from '../../types';
import { ScreenController, type ScreenSettings } from './screen-controller';

vi.mock('../../actions', () => ({ executeAction: vi.fn(async () => true) }));
vi.mock('../../../platform/location', () => ({
  requestLocationPermission: vi.fn(async () => 'denied'),
  getCurrentPosition: async () => ({ latitude: 37.69, longitude: -97.33 }),
}));
vi.mock('../../../platform/device', () => ({
  getAndroidDiagnosticInfo: () => Promise.reject(new Error('unknown device')),
}));

const spotsNamed = (term: BindingSource) => {
  const comparison = bind('term', term);
  return list('spots', {
    options: { filter: [[{ fieldId: 'name', comparator: 'contains', comparison }]] },
  });
};

/** Spots in pages, searched by name, above the live record of a vendor. */
const createScreen = (changes: Partial<ScreenDefinition> = {}): ScreenDefinition => ({
  id: 'screen',
  name: 'Spots',
  layout: { body: [], fixed: [] },
  objects: [{ id: 'cards', type: 'libraryComponent' }],
  dataBindings: {
    spots: bind('spots', spotsNamed(input('search')), { options: { paginate: true } }),
    vendor: bind('vendor', field(record('users', fromRoute), 'name'), {
      options: { listenForChanges: true },
    }),
  },
  actions: {},
  componentActions: {},
  onVisit: null,
  ...changes,
});

const onVisit = (...actions: Pick<ActionRecord, 'actionType'>[]): Partial<ScreenDefinition> => ({
  onVisit: { type: 'actionRef', actionId: 'visit' },
  componentActions: { visit: { actions: actions.map((action) => ({ id: '1', ...action })) } },
});

let market: Market;
let settings: ScreenSettings;
let controller: ScreenController;
/** What was asked for since the last look, in order: "users/7", "spots 0+20" for the first 20 of them. */
let requests: string[];
/** Rows of the one list, and how it goes from the next request on. */
let service: { rows: number; isFailing: boolean; failure?: number; isHanging: boolean };

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.mocked(executeAction).mockClear();
  vi.mocked(requestLocationPermission).mockClear();
  initTracing(undefined);
  market = openMarket({ 'market.users': 7 });
  requests = [];
  service = { rows: 45, isFailing: false, failure: 500, isHanging: false };
  vi.stubGlobal('fetch', answerRequest);

  const services = { ...market.context, getStore: () => market.store, getBaseURL: () => 'db' };
  settings = {
    component: createScreen(),
    topScreen: true,
    services: services as unknown as Services,
  };
  controller = new ScreenController();
});

afterEach(() => {
  controller.close();
  setPlatformName(undefined);
  vi.useRealTimers();
});

async function answerRequest(url: string): Promise<Response> {
  const { pathname, searchParams } = new URL(url, 'http://test');
  const offset = Number(searchParams.get('offset'));
  const limit = Number(searchParams.get('limit') ?? 20);
  const path = pathname.split('/tables/')[1];
  requests.push(path.includes('/') ? path : `${path} ${offset}+${limit}`);
  const { rows, isFailing, failure, isHanging } = service;
  if (isHanging) await new Promise((resolve) => setTimeout(resolve, 60_000));
  if (isFailing && !failure) throw new TypeError('Failed to fetch');
  if (isFailing) return new Response('{}', { status: failure });
  const body = path.includes('/')
    ? { id: 7, name: 'Taco Royale' }
    : Array.from({ length: rows }, (_, index) => ({ id: index + 1, name: `Spot ${index + 1}` }));
  return new Response(
    JSON.stringify(Array.isArray(body) ? body.slice(offset, offset + limit) : body),
  );
}

const pass = (milliseconds = 1000) => vi.advanceTimersByTimeAsync(milliseconds);

/** The different requests since the last look. How often each was sent is the controller's business. */
const takeRequests = () => [...new Set(requests.splice(0))].sort();

const open = async (changes: Partial<ScreenSettings> = {}) => {
  settings = { ...settings, ...changes };
  controller.open(settings);
  await pass();
};
const update = async (changes: Partial<ScreenSettings>) => {
  settings = { ...settings, ...changes };
  controller.update(settings);
  await pass();
};

const sleep = (minutes: number) => {
  for (const time of [Date.now(), Date.now() + minutes * 60_000]) {
    market.store.dispatch(tellTime(time));
  }
};

const ALL = ['spots 0+20', 'users/7'];
const LIVE = ['users/7'];

describe('what a screen fetches', () => {
  it.each<[string, () => unknown, string[], string[]]>([
    ['left alone', () => {}, [], LIVE],
    ['covered', () => update({ topScreen: false }), [], []],
    [
      'come back to',
      async () => {
        await update({ topScreen: false });
        requests = [];
        await update({ topScreen: true });
      },
      ALL,
      LIVE,
    ],
    ['marked dirty', () => controller.setDirty(), ALL, LIVE],
    ['left for minutes', () => sleep(10), [], LIVE],
    ['left for a night', () => sleep(8 * 60), ALL, LIVE],
    ['given other parameters', () => update({ params: { other: 1 } }), ALL, LIVE],
    ['drawn again with the same settings', () => update({}), [], LIVE],
    ['while a filter of it is typed', () => market.enter('search', 'taco'), ALL, LIVE],
    ['while something else is typed', () => market.enter('note', 'taco'), [], LIVE],
    ['pulled down', () => controller.refresh(), ALL, []],
    ['closed', () => controller.close(), [], []],
  ])('%s', async (_, happen, fetched, polled) => {
    await open();
    expect(takeRequests()).toEqual(ALL);
    await happen();
    await pass();
    expect(takeRequests()).toEqual(fetched);
    await pass(25_000);
    expect(requests).toEqual([...polled, ...polled]);
  });

  it('fetches and polls below the top, without the actions of a visit', async () => {
    await open({ topScreen: false, component: createScreen(onVisit({ actionType: 'logout' })) });
    expect(takeRequests()).toEqual(ALL);
    await pass(10_000);
    expect(takeRequests()).toEqual(LIVE);
    expect(executeAction).not.toHaveBeenCalled();
  });

  it('sends nothing after it was closed during its first requests', async () => {
    service.isHanging = true;
    await open();
    takeRequests();
    controller.close();
    await pass(120_000);
    expect(requests).toEqual([]);
  });

  it('is left alone when somebody goes on with the tap that changed its data', async () => {
    await open();
    takeRequests();
    controller.setDirty();
    await update({ topScreen: false });
    await pass(25_000);
    expect(requests).toEqual([]);
  });

  it.each([
    ['with a search for places', [{ id: 'place', type: 'location-input' as const }], true],
    ['without one', [], false],
  ])('asks whether it may know the position: %s', async (_, objects, asks) => {
    await open({ component: createScreen({ objects }) });
    expect(vi.mocked(requestLocationPermission).mock.calls.length > 0).toBe(asks);
    expect(controller.getState().loaded).toBe(true);
  });

  it('asks again where the device is when it is come back to or woken, and not while it is read', async () => {
    const ask = vi.mocked(requestLocationPermission).mockResolvedValue('granted');
    let isFound = false;
    const place = { fullAddress: 'Main St', coordinates: { latitude: 37.69, longitude: -97.33 } };
    vi.stubGlobal('fetch', async (url: string) => {
      if (!url.includes('/device-location')) return answerRequest(url);
      return new Response(JSON.stringify(place), { status: isFound ? 200 : 500 });
    });
    const asksAfter = async (event: () => unknown) => {
      ask.mockClear();
      await event();
      await pass();
      return ask.mock.calls.length;
    };
    const component = createScreen({ objects: [{ id: 'place', type: 'location-input' }] });
    expect(await asksAfter(() => open({ component }))).toBe(1);
    // As long as nothing is known, there is nothing to read.
    expect(await asksAfter(() => pass(10_000))).toBe(1);
    isFound = true;
    expect(await asksAfter(() => pass(120_000))).toBe(1);

    expect(await asksAfter(() => controller.setDirty())).toBe(0);
    expect(await asksAfter(() => vi.setSystemTime(Date.now() + 120_000))).toBe(0);
    expect(await asksAfter(() => pass(10_000))).toBe(1);
    await update({ topScreen: false });
    expect(await asksAfter(() => update({ topScreen: true }))).toBe(0);
    await pass(120_000);
    await update({ topScreen: false });
    isFound = false;
    expect(await asksAfter(() => update({ topScreen: true }))).toBe(1);
    expect(await asksAfter(() => pass(120_000))).toBe(0);
    ask.mockResolvedValue('denied');
  });

  it('loads on a phone whose position cannot be read', async () => {
    setPlatformName('ios');
    vi.mocked(requestLocationPermission).mockRejectedValueOnce(new Error('no signal'));
    await open({ component: createScreen({ objects: [{ id: 'place', type: 'location-input' }] }) });
    expect(controller.getState().loaded).toBe(true);
  });

  it('does not depend on whether it can be traced', async () => {
    setPlatformName('android');
    await open();
    expect(console.warn).toHaveBeenCalledWith('The screen loads untraced:', 'unknown device');
    expect(takeRequests()).toEqual(ALL);
  });

  it('narrows a list by a record that has only just arrived', async () => {
    const component = createScreen();
    component.dataBindings.spots = bind(
      'spots',
      spotsNamed(field(record('users', fromRoute), 'name')),
    );
    const sent = vi.fn(answerRequest);
    vi.stubGlobal('fetch', sent);
    await open({ component });
    const lists = sent.mock.calls.map(([url]) => url).filter((url) => url.includes('/spots?'));
    const { searchParams } = new URL(lists.at(-1) ?? '', 'http://test');
    expect(atob(searchParams.get('column_filter') ?? '')).toContain('Taco Royale');
  });

  it('goes on asking for what is ahead by the time that it is then', async () => {
    vi.setSystemTime('2024-05-01T23:59:55Z');
    const now: BindingSource = { type: 'dateTime', dataType: 'date', options: {} };
    const filter = [[{ fieldId: 'from', comparator: '>' as const, comparison: bind('now', now) }]];
    const component = createScreen();
    component.dataBindings.spots = bind('spots', list('spots', { options: { filter } }), {
      options: { listenForChanges: true },
    });
    const sent = vi.fn(answerRequest);
    vi.stubGlobal('fetch', sent);
    await open({ component });
    await pass(10_000);
    const lists = sent.mock.calls.map(([url]) => url).filter((url) => url.includes('/spots?'));
    const { searchParams } = new URL(lists.at(-1) ?? '', 'http://test');
    const [[{ value }]] = JSON.parse(atob(searchParams.get('column_filter') ?? ''));
    expect(new Date(value).toISOString()).toMatch(/^2024-05-02T00:00/);
  });

  it('asks no more for what was searched before the input changed', async () => {
    service.isHanging = true;
    await open();
    service.isHanging = false;
    market.enter('search', 'taco');
    await pass();
    takeRequests();
    await pass(70_000);
    expect(takeRequests()).not.toContain('spots 0+20');
  });

  it('is fetched anew when something ends that was begun on a screen that has gone', async () => {
    await open();
    const gone = new ScreenController();
    gone.open(settings);
    gone.close();
    await pass();
    takeRequests();
    gone.setDirty();
    await pass();
    expect(takeRequests()).toEqual(ALL);
  });

  it('starts no polls when it was left during its first requests', async () => {
    service.isHanging = true;
    await open();
    controller.update({ ...settings, topScreen: false });
    service.isHanging = false;
    await pass(120_000);
    takeRequests();
    await pass(25_000);
    expect(requests).toEqual([]);
  });
});

describe('a request that hangs', () => {
  const nearby = list('users', {
    options: {
      filter: [
        [
          {
            fieldId: 'place',
            comparator: 'distanceLessThan',
            comparison: bind('here', { type: 'deviceLocation', dataType: 'location' }),
            comparatorOptions: { unit: 'miles', radius: 5 },
          },
        ],
      ],
    },
  });
  const place = { fullAddress: 'Main St', coordinates: { latitude: 37.69, longitude: -97.33 } };

  /** Tells where the device is, and answers everything but the requests for that table. */
  const leaveOpen = (tableId: string) => {
    vi.mocked(requestLocationPermission).mockResolvedValueOnce('granted');
    vi.stubGlobal('fetch', async (url: string) => {
      if (url.includes('/device-location')) return new Response(JSON.stringify(place));
      const answer = answerRequest(url);
      return url.includes(`/${tableId}?`) ? new Promise(() => {}) : answer;
    });
  };

  it('holds up neither what is around the device, nor the visit, nor the updates of others', async () => {
    leaveOpen('spots');
    const component = createScreen(onVisit({ actionType: 'notificationPermission' }));
    component.dataBindings.nearby = bind('nearby', nearby);
    await open({ component });
    // Before the position is known, and around it.
    expect(requests.filter((request) => request === 'users 0+20')).toHaveLength(2);
    expect(executeAction).toHaveBeenCalledTimes(1);
    takeRequests();
    await pass(10_000);
    expect(takeRequests()).toEqual(LIVE);
  });

  it('holds up everything else if an outside collection needs it for its credentials', async () => {
    leaveOpen('cuisines');
    const auth = [{ value: [bind('key', list('cuisines'))] }];
    const menus = {
      type: 'api',
      tableId: 'menus',
      name: 'Menus',
      fields: {},
      orderedFields: [],
      auth,
    };
    const tables = { ...datasources.market.tables, menus };
    settings.services.getDatasources = () =>
      ({ market: { ...datasources.market, tables } }) as DataModel;
    const component = createScreen();
    Object.assign(component.dataBindings, {
      menus: bind('menus', list('menus')),
      nearby: bind('nearby', nearby),
    });
    await open({ component });
    expect(market.state.location).toEqual({ location: place });
    expect(takeRequests()).toEqual(['cuisines 0+20']);
  });
});

describe('a failed request', () => {
  it('holds up neither the objects nor the actions of the visit', async () => {
    service.isFailing = true;
    await open({ component: createScreen(onVisit({ actionType: 'custom' })) });
    expect(controller.getState().loaded).toBe(true);
    expect(executeAction).toHaveBeenCalledTimes(1);
  });

  it.each<[string, number | undefined, boolean, string[]]>([
    ['that got no answer', undefined, true, ALL],
    ['that found the service broken', 503, true, ALL],
    ['that found it busy', 429, true, ALL],
    ['that is refused for good', 403, true, LIVE],
    ['on a screen that somebody has left', undefined, false, []],
  ])('%s is asked again only while that can help', async (_, status, topScreen, expected) => {
    service.failure = status;
    service.isFailing = true;
    await open();
    await update({ topScreen });
    takeRequests();
    service.isFailing = false;
    await pass(10_000);
    expect(takeRequests()).toEqual(expected);
    await pass(10_000);
    expect(takeRequests()).toEqual(topScreen ? LIVE : []);
  });

  it('for records that somebody waits for is asked again at once', async () => {
    service.isFailing = true;
    await open();
    const name = field(record('users', fromRoute), 'name');
    service.isFailing = false;
    expect(await controller.awaitRecords([name])).toBe(true);

    service.isFailing = true;
    const other = field(record('spots', fromRoute), 'name');
    settings.services.getParams()['market.spots'] = 3;
    const outcome = controller.awaitRecords([other]);
    await pass(15_000);
    expect(await outcome).toBe(false);
  });

  it('for the receivers of a message is waited out, although the tap has closed the screen', async () => {
    service.isFailing = true;
    await open();
    service.isFailing = false;
    const outcome = controller.awaitRecords([field(record('users', fromRoute), 'name')]);
    controller.close();
    expect(await outcome).toBe(true);
  });

  it('is no answer for who waits for it on a screen that closes while it is still loading', async () => {
    service.isFailing = true;
    controller.open(settings);
    const outcome = controller.awaitRecords([field(record('users', fromRoute), 'name')]);
    controller.close();
    await pass();
    expect(await outcome).toBe(false);
  });

  it('ends a refresh all the same', async () => {
    await open();
    service.isFailing = true;
    controller.refresh();
    await pass();
    expect(controller.getState().refreshing).toBe(false);
  });
});

describe('the actions of a visit', () => {
  it('run when the screen is opened and come back to, not when it is fetched again', async () => {
    await open({ component: createScreen(onVisit({ actionType: 'notificationPermission' })) });
    controller.setDirty();
    await pass();
    expect(executeAction).toHaveBeenCalledTimes(1);
    expect(vi.mocked(executeAction).mock.calls[0][1]).toMatchObject({ screen: true });
    await update({ topScreen: false });
    await update({ topScreen: true });
    expect(executeAction).toHaveBeenCalledTimes(2);
  });

  it('run on a screen that comes to the top during its first requests', async () => {
    service.isHanging = true;
    await open({
      topScreen: false,
      component: createScreen(onVisit({ actionType: 'notificationPermission' })),
    });
    service.isHanging = false;
    await update({ topScreen: true });
    await pass(120_000);
    expect(executeAction).toHaveBeenCalledTimes(1);
  });

  it.each([
    ['updateObject', true],
    ['locationPermission', false],
  ] as const)('%s has the data fetched again: %s', async (actionType, isRefreshed) => {
    vi.mocked(executeAction).mockImplementationOnce(async () => {
      await new Promise((resolve) => setTimeout(resolve, 500));
      requests = [];
      return true;
    });
    // Without pages, nothing else is fetched after the visit.
    const component = createScreen(onVisit({ actionType }));
    delete component.dataBindings.spots;
    await open({ component });
    expect(takeRequests()).toEqual(isRefreshed ? LIVE : []);
    await pass(10_000);
    expect(takeRequests()).toEqual(LIVE);
  });
});

describe('pages', () => {
  const countRows = (binding = 'spots') =>
    getCollection(market.state, binding, market.context.getParams())?.length;
  /** Somebody comes to the end, which moves on as rows are added. */
  const scroll = async () => {
    controller.setEndInSight(true);
    controller.setEndInSight(false);
    await pass(200);
  };
  const scrollTwice = async () => {
    for (const _ of ['once', 'twice']) {
      await scroll();
      await pass();
    }
  };
  const isList = (request: string) => request.startsWith('spots');

  it.each<[string, number, number | null, string[]]>([
    ['until one is not full', 45, null, ['0+20', '19+21', '39+21']],
    ['until one brings nothing new', 20, null, ['0+20', '19+21']],
    ['no further than the limit', 200, 30, ['0+20', '19+21', '39+21']],
  ])('are fetched %s', async (_, rows, limit, pages) => {
    service.rows = rows;
    const component = createScreen();
    const { source } = component.dataBindings.spots as { source: { options: object } };
    Object.assign(source.options, { limit });
    await open({ component });
    for (let times = 0; times < 5; times += 1) await scroll();
    expect(takeRequests().filter(isList)).toEqual(pages.map((page) => `spots ${page}`));
  });

  it('are fetched again after a failure, so that no row is missing', async () => {
    await open();
    service.isFailing = true;
    await scroll();
    expect(controller.getState().loading).toBe(false);
    takeRequests();
    service.isFailing = false;
    await scroll();
    expect(takeRequests()).toEqual(['spots 19+21']);
    await scroll();
    expect(takeRequests()).toEqual(['spots 39+21']);
  });

  it.each([
    ['wait for the next update when one is lost', undefined, 3],
    ['end when one is refused', 403, 1],
  ])('%s, also while their end is in sight', async (_, failure, times) => {
    await open();
    takeRequests();
    Object.assign(service, { isFailing: true, failure });
    controller.setEndInSight(true);
    await pass(25_000);
    expect(requests.filter(isList)).toEqual(Array(times).fill('spots 19+21'));
  });

  it('are asked for once, however often somebody scrolls meanwhile', async () => {
    await open();
    takeRequests();
    await Promise.all([scroll(), scroll()]);
    expect(requests).toEqual(['spots 19+21']);
  });

  it('come to rest when the screen is closed while one is on its way', async () => {
    service.rows = 200;
    await open();
    controller.setEndInSight(true);
    await pass(0);
    controller.close();
    await pass(60_000);
    expect(vi.getTimerCount()).toBe(0);
  });

  it.each([
    ['', false],
    [', also after the first one has failed', true],
  ])('follow by themselves as long as their end is in sight%s', async (_, isFailing) => {
    service.isFailing = isFailing;
    await open();
    controller.setEndInSight(true);
    await pass();
    service.isFailing = false;
    await pass(20_000);
    expect(countRows()).toBe(45);
    expect(takeRequests().filter(isList)).toEqual(['spots 0+20', 'spots 19+21', 'spots 39+21']);
  });

  it.each<[string, () => unknown]>([
    ['something was tapped', () => controller.setDirty()],
    ['the list was pulled down', () => controller.refresh()],
    [
      'somebody has come back',
      async () => {
        await update({ topScreen: false });
        await update({ topScreen: true });
      },
    ],
    [
      'the screen is opened once more',
      () => {
        controller.close();
        controller = new ScreenController();
        return open();
      },
    ],
  ])('stay on show and are fetched anew when %s', async (_, happen) => {
    await open();
    await scroll();
    await scroll();
    expect(countRows()).toBe(45);
    const counts = new Set();
    market.store.subscribe(() => counts.add(countRows()));
    const sent = vi.fn(answerRequest);
    vi.stubGlobal('fetch', sent);
    await happen();
    await pass();
    expect([...counts]).toEqual([45]);
    expect(sent.mock.calls.some(([url]) => /spots\?.*limit=60/.test(url))).toBe(true);
  });

  it('are not asked for before their list shows', async () => {
    const visibility = bind('filled', input('place'), {
      bindingType: 'visibility',
      comparator: '!=',
    });
    const attributes = { items: { id: 'spots' }, visibility };
    await open({
      component: createScreen({ objects: [{ id: 'cards', type: 'libraryComponent', attributes }] }),
    });
    await scroll();
    expect(takeRequests()).toEqual(ALL);
    market.enter('place', 'Main St');
    await scroll();
    expect(takeRequests()).toEqual(['spots 19+21']);
  });

  it('of one list stay when one of another has failed', async () => {
    const component = createScreen();
    component.dataBindings.cuisines = bind('cuisines', list('cuisines'), {
      options: { paginate: true },
    });
    await open({ component });
    vi.stubGlobal('fetch', async (url: string) => {
      if (/spots.*offset=/.test(url)) throw new TypeError('Failed to fetch');
      return answerRequest(url);
    });
    await scroll();
    controller.setDirty();
    await pass();
    expect(countRows('cuisines')).toBe(40);
  });

  it('stay when something is tapped while they are on their way', async () => {
    await open();
    let delay = 0;
    vi.stubGlobal('fetch', async (url: string) => {
      delay += 100;
      await new Promise((resolve) => setTimeout(resolve, delay));
      return answerRequest(url);
    });
    controller.setEndInSight(true);
    await pass(0);
    controller.setEndInSight(false);
    controller.setDirty();
    await pass(10_000);
    expect(countRows()).toBe(40);
  });

  it.each([
    ['what is on show already', 'spot', '60'],
    ['something else', 'taco', '20'],
  ])(
    'are asked for anew as far as they show it when somebody looks for %s',
    async (_, term, limit) => {
      await open();
      await scroll();
      await scroll();
      const sent = vi.fn(answerRequest);
      vi.stubGlobal('fetch', sent);
      market.enter('search', term);
      // The rows on show are still those of the last search: no page follows them.
      await scroll();
      await pass();
      const asked = sent.mock.calls.map(([url]) => new URL(url, 'http://test'));
      const lists = asked.filter(({ pathname }) => pathname.endsWith('/spots'));
      expect([...new Set(lists.map(({ searchParams }) => searchParams.get('limit')))]).toEqual([
        limit,
      ]);
    },
  );

  /** Opens a list of spots that are still ahead, of those that the service has by then. */
  const openAhead = async (getSpots: () => { id: number; from: string }[], most = 1000) => {
    vi.stubGlobal('fetch', async (url: string) => {
      const { searchParams } = new URL(url, 'http://test');
      const [offset, limit] = ['offset', 'limit'].map((name) => Number(searchParams.get(name)));
      const end = offset + Math.min(limit, most);
      requests.push(`${offset}+${limit}`);
      const ahead = getSpots().filter(({ from }) => Date.parse(from) > Date.now());
      await new Promise((resolve) => setTimeout(resolve, 300));
      return new Response(JSON.stringify(ahead.slice(offset, end)));
    });
    const now: BindingSource = { type: 'dateTime', dataType: 'date', options: {} };
    const filter = [[{ fieldId: 'from', comparator: '>' as const, comparison: bind('now', now) }]];
    const spots = bind('spots', list('spots', { options: { filter } }), {
      options: { paginate: true },
    });
    await open({ component: createScreen({ dataBindings: { spots } }) });
  };
  const getIds = () =>
    getCollection(market.state, 'spots', market.context.getParams())?.map(({ id }) => id);
  const range = (from: number, to: number) =>
    Array.from({ length: to - from }, (_, index) => from + index);

  it.each([
    ['ends before the page that was on its way', 100],
    ['goes on after it', 200],
  ])(
    'bring all that is left when part of the list was over as somebody woke the app, and it %s',
    async (_, count) => {
      const start = Date.now();
      const hours = (passed: number) => new Date(start + passed * 3_600_000).toISOString();
      await openAhead(() => range(0, count).map((id) => ({ id, from: hours(id) })));
      await scrollTwice();
      expect(countRows()).toBe(60);

      sleep(55 * 60);
      vi.setSystemTime(hours(55));
      await pass(0);
      // Most rows go at once, and the end comes into sight before the others are fetched anew.
      controller.setEndInSight(true);
      await pass(20_000);
      expect(getIds()).toEqual(range(56, count));
    },
  );

  it.each([
    ['a page has come', range(20, 75), range(0, 75), ['19+21', '0+40', '39+21', '59+21']],
    [
      'more than a page have come',
      range(30, 85),
      range(0, 85),
      ['19+21', '0+40', '49+21', '69+21'],
    ],
    [
      'more than a page and a row from further down have come',
      range(30, 85),
      [45, ...range(0, 45), ...range(46, 85)],
      ['19+21', '0+40', '49+21', '69+21'],
    ],
    ['some have gone', range(0, 75), range(15, 75), ['19+21', '0+40', '39+21', '59+21']],
    [
      'as many have come as have gone',
      range(0, 75),
      range(5, 80),
      ['19+21', '0+40', '39+21', '59+21'],
    ],
  ])(
    'leave nothing out, nor what is read, and show nothing twice when %s before the known rows',
    async (_, before, after, pages) => {
      const from = new Date(Date.now() + 3_600_000).toISOString();
      let ids = before;
      await openAhead(() => ids.map((id) => ({ id, from })));
      requests = [];
      ids = after;
      const look = () => {
        const shown = getIds() ?? [];
        return [shown.includes(before[19]), new Set(shown).size === shown.length];
      };
      const seen = look();
      market.store.subscribe(() => seen.push(...look()));
      controller.setEndInSight(true);
      await pass(60_000);
      expect(getIds()).toEqual(after);
      expect(seen).not.toContain(false);
      expect(requests).toEqual(pages);
    },
  );

  it('bring everything from a service that answers no more than 40 rows at once', async () => {
    const from = new Date(Date.now() + 3_600_000).toISOString();
    let ids = range(0, 95);
    await openAhead(() => ids.map((id) => ({ id, from })), 40);
    await scrollTwice();
    expect(countRows()).toBe(60);
    // The list has moved, and is asked for as a whole.
    ids = range(1, 95);
    controller.setEndInSight(true);
    await pass(20_000);
    expect(getIds()).toEqual(ids);
    controller.setDirty();
    await pass(20_000);
    expect(getIds()).toEqual(ids);
  });

  it('leave nothing out when rows are over before their page has come', async () => {
    const start = Date.now();
    const end = (id: number) => new Date(start + (id < 30 ? 10 : 500) * 60_000).toISOString();
    await openAhead(() => range(20, 95).map((id) => ({ id, from: end(id) })));
    vi.setSystemTime(start + 599_900);
    await scrollTwice();
    expect(getIds()).toEqual(range(30, 90));
  });

  it('of an older search do not end those of the new one', async () => {
    await open();
    service.isHanging = true;
    service.rows = 25;
    controller.setEndInSight(true);
    await pass(0);
    controller.setEndInSight(false);
    service.isHanging = false;
    service.rows = 45;
    market.enter('search', 'taco');
    await pass(120_000);
    takeRequests();
    await scroll();
    expect(takeRequests()).toEqual(['spots 19+21']);
  });
});
