/**
 * Whether the screens cope with poor reception: each is opened as it should be, then once more for every
 * request for records or for the position, with that one failing at first. Within 15 seconds it must read
 * as if nothing had happened. Given a word, only screens with it in their name are opened.
 */
import { setTimeout as wait } from 'node:timers/promises';
import {
  type BrowserContextOptions,
  chromium,
  type Locator,
  type Request,
  type Route,
} from '@playwright/test';
import { SCREENS } from '../../app-definition/screen-ids';
import { openPhone, type Person, signIn } from '../../e2e/journey';
import { buildPage, runApp } from '../../e2e/running-app';
import { namedRecords, talkTo } from '../../e2e/service';
import type { ScreenIdentity } from '../../language/define';
import { findChromium } from '../chromium';

/** Whom the screens are for: each entry holds for those after it, too, in the order of `SCREENS`. */
const PEOPLE: Partial<Record<string, Person>> = {
  loadingScreen: 'customer@plates.example',
  welcome: 'guest',
  updateAvailable: 'customer@plates.example',
  confirmDeleteVendorAccount: 'vendor@plates.example',
  privacyPolicy: 'guest',
  userHomeListView: 'customer@plates.example',
  vendorHome: 'vendor@plates.example',
  noAccountHomeListSearch: 'guest',
  adminScreen: 'admin@plates.example',
  test2: 'vendor@plates.example',
} satisfies Partial<Record<keyof typeof SCREENS, Person>>;

/** In seconds. */
const PATIENCE = 15;
/** Whoever reads as before only after that shall be told from a screen that never does. */
const LONG_PATIENCE = 40;
/** A screen that stays the same for so long, with no request on its way, has all that it needs. */
const SILENCE = 3000;
const PAGES_AT_ONCE = 12;

/** Countdowns, and fields that begin with the present time. */
const CLOCK = /^\d\d$|\d\d?:\d\d [AP]M/gm;

const REQUESTS = /\/tables\/|\/device-location/;
const PICTURES = /\/pictures\//;

/** Every screen asks for everything twice as it opens: both fail. */
const FAILING_FOR = 4000;

/** A busy gateway answers every other request that fails; the rest get no answer at all. */
const FAILURES = [
  (route: Route) => route.fulfill({ status: 503, headers: { 'Access-Control-Allow-Origin': '*' } }),
  (route: Route) => route.abort(),
];

interface ListedScreen extends ScreenIdentity {
  person: Person;
}

buildPage();
const app = await runApp();
talkTo(app.serviceAddress);
const browser = await chromium.launch({
  executablePath: findChromium(),
  args: app.browserArguments,
});
const params = await namedRecords();
const sessions = new Map<Person, BrowserContextOptions['storageState']>();
for (const person of Object.values(PEOPLE)) {
  if (person && !sessions.has(person)) sessions.set(person, await getSession(person));
}

const word = process.argv[2]?.toLowerCase() ?? '';
const screens = listScreens().filter(({ name }) => name.toLowerCase().includes(word));
const cases: { listed: ListedScreen; text: string; failing: string }[] = [];
await forEach(screens, async (listed) => {
  const { requests, readWhole, close } = await open(listed);
  const text = await readWhole();
  for (const failing of requests) cases.push({ listed, text, failing });
  await close();
});
console.log(`${screens.length} screens with ${cases.length} requests that can fail`);

let poor = 0;
await forEach(cases, async ({ listed, text, failing }, index) => {
  const { screen, waitFor, close } = await open(listed, failing, FAILURES[index % 2]);
  const seconds = await waitFor(text);
  if (seconds > PATIENCE) {
    poor += 1;
    const time = Number.isFinite(seconds) ? `after ${seconds} seconds` : 'never';
    console.log(`POOR: ${listed.name} is whole ${time} without ${failing}`);
    console.log(`  it differs in: ${getDifferences(text, await read(screen)).join(' / ')}`);
  }
  await close();
});
console.log(`${poor} of ${cases.length} failures are not made good in time`);
if (poor > 0) process.exitCode = 1;
await browser.close();
await app.close();

function listScreens(): ListedScreen[] {
  let person: Person = 'guest';
  return Object.entries(SCREENS).map(([key, identity]) => {
    person = PEOPLE[key] ?? person;
    return { ...identity, person };
  });
}

async function getSession(person: Person) {
  const phone = await openPhone(browser, { baseURL: app.pageAddress });
  if (person !== 'guest') {
    await signIn(phone, person);
    await phone.screen.getByPlaceholder('Enter password...').waitFor({ state: 'hidden' });
  }
  const session = await phone.page.context().storageState();
  await phone.page.context().close();
  return session;
}

async function open({ id, person }: ListedScreen, failing?: string, fail = FAILURES[0]) {
  const { page, screen } = await openPhone(browser, {
    baseURL: app.pageAddress,
    // High enough for every screen: lists fetch and draw no more than what is in sight.
    viewport: { width: 375, height: 5000 },
    storageState: sessions.get(person),
    reducedMotion: 'reduce',
  });
  const requests = new Set<string>();
  let underWay = 0;
  let firstFailure = 0;
  let lastFailure = 0;
  await page.route(REQUESTS, async (route) => {
    const request = route.request();
    if (!isFetch(request)) return route.continue();
    const subject = subjectOf(request);
    requests.add(subject);
    if (subject !== failing) return route.continue();
    firstFailure ||= Date.now();
    if (Date.now() - firstFailure > FAILING_FOR) return route.continue();
    lastFailure = Date.now();
    await fail(route);
  });
  const count = (change: number) => (request: Request) => {
    if (isFetch(request) || PICTURES.test(request.url())) underWay += change;
  };
  page.on('request', count(1)).on('requestfinished', count(-1)).on('requestfailed', count(-1));
  await page.goto(`/?${new URLSearchParams({ screen: id, params })}`, { timeout: 0 });

  return {
    requests,
    screen,
    async readWhole() {
      let text = '';
      for (let since = Date.now(); Date.now() - since < SILENCE; await wait(300)) {
        const now = await read(screen);
        if (now !== text || underWay > 0) since = Date.now();
        text = now;
      }
      return text;
    },
    /** Resolves to how many seconds after the failure the screen has this text; infinitely many for never. */
    async waitFor(text: string) {
      const openedAt = Date.now();
      while (Date.now() - (lastFailure || openedAt) < LONG_PATIENCE * 1000) {
        if (lastFailure && (await read(screen)) === text) return (Date.now() - lastFailure) / 1000;
        await wait(300);
      }
      return Number.POSITIVE_INFINITY;
    },
    close: () => page.context().close(),
  };
}

function isFetch(request: Request): boolean {
  return request.method() === 'GET' && REQUESTS.test(request.url());
}

/** What a request asks for, without the time and the names that it goes by this once. */
function subjectOf(request: Request): string {
  const { pathname, searchParams } = new URL(request.url());
  const conditions = Buffer.from(searchParams.get('column_filter') ?? '', 'base64').toString();
  searchParams.delete('bindingIds');
  searchParams.delete('column_filter');
  return `${pathname}?${searchParams} ${conditions.replace(/\d{4}-\d\d-\d\dT[\d:.]+(Z|\+00:00)/g, 'now')}`;
}

/** What stands on a screen, in its fields and in its pictures, too. */
async function read(screen: Locator): Promise<string> {
  const values = await screen
    .locator('input, textarea, select')
    .evaluateAll((fields) => fields.map((field) => (field as HTMLInputElement).value));
  const pictures = await screen
    .locator('img[src*="/pictures/"]')
    .evaluateAll((images) => images.map((image) => (image as HTMLImageElement).src));
  // Those further down come as somebody scrolls.
  const text = [await screen.innerText(), ...values, pictures[0]?.split('?')[0]].join('\n');
  return text.replace(CLOCK, '');
}

/** The lines that only one of two texts has. */
function getDifferences(...texts: [string, string]): string[] {
  const [before, now] = texts.map((text) => text.split('\n'));
  return [...before, ...now].filter((line) => !before.includes(line) || !now.includes(line));
}

/** Several pages at once: most of the time they merely wait. */
async function forEach<Entry>(
  entries: Entry[],
  work: (entry: Entry, index: number) => Promise<void>,
) {
  const rest = entries.entries();
  const takeOn = async () => {
    for (const [index, entry] of rest) await work(entry, index);
  };
  await Promise.all(Array.from({ length: PAGES_AT_ONCE }, takeOn));
}
