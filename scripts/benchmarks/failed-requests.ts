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
  vendorHomeTrial: 'vendor@plates.example',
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

/** Keys of an address that say nothing of what is asked for, or say it in other words each time. */
const UNTOLD = ['appId', 'version', 'imageMeta', 'evaluateBindings', 'bindingIds', 'column_filter'];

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

/** A screen of which one request fails. */
interface Case {
  listed: ListedScreen;
  /** What it says when nothing fails. */
  text: string;
  failing: string;
  answer: (typeof FAILURES)[number];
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
const cases: Case[] = [];
await forEach(screens, async (listed) => {
  const { text, requests } = await openWhole(listed);
  for (const failing of requests) {
    cases.push({ listed, text, failing, answer: FAILURES[cases.length % FAILURES.length] });
  }
});
console.log(`${screens.length} screens with ${cases.length} requests that can fail`);

const late: Case[] = [];
await forEach(cases, async (entry) => {
  if ((await fail(entry)).seconds > PATIENCE) late.push(entry);
});
// Many pages at once slow each other down on a busy machine: those are tried again one by one.
let poor = 0;
for (const entry of late) {
  const { text } = await openWhole(entry.listed);
  const { seconds, difference } = await fail({ ...entry, text });
  if (seconds <= PATIENCE) continue;
  poor += 1;
  const time = Number.isFinite(seconds) ? `after ${seconds} seconds` : 'never';
  console.log(`POOR: ${entry.listed.name} is whole ${time} without ${entry.failing}`);
  console.log(`  it differs in: ${difference}`);
}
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

/** Opens a screen while all goes well. */
async function openWhole(listed: ListedScreen) {
  const { requests, readWhole, close } = await open(listed);
  const text = await readWhole();
  await close();
  return { text, requests };
}

/** Opens a screen while a request fails: after how many seconds it is whole, and what it lacks till then. */
async function fail({ listed, text, failing, answer }: Case) {
  const { screen, waitFor, close } = await open(listed, failing, answer);
  const seconds = await waitFor(text);
  const difference = getDifferences(text, await read(screen)).join(' / ');
  await close();
  return { seconds, difference };
}

async function open({ id, person }: ListedScreen, failing?: string, answer = FAILURES[0]) {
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
    await answer(route);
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
      let isWhole = false;
      while (Date.now() - (lastFailure || openedAt) < LONG_PATIENCE * 1000) {
        isWhole = (await read(screen)) === text;
        if (lastFailure && isWhole) return (Date.now() - lastFailure) / 1000;
        await wait(300);
      }
      // Some requests are made only when another one was slow.
      return isWhole && !lastFailure ? 0 : Number.POSITIVE_INFINITY;
    },
    close: () => page.context().close(),
  };
}

function isFetch(request: Request): boolean {
  return request.method() === 'GET' && REQUESTS.test(request.url());
}

/** What a request asks for, at whatever time. */
function subjectOf(request: Request): string {
  const { pathname, searchParams } = new URL(request.url());
  const conditions = Buffer.from(searchParams.get('column_filter') ?? '', 'base64').toString();
  for (const name of UNTOLD) searchParams.delete(name);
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
