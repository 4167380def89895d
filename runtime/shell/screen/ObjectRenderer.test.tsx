// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { initTracing } from '../../../platform/tracing';
import { executeAction } from '../../actions';
import { bind, input, list } from '../../bindings/fixtures/market';
import { defaultBranding } from '../../branding/colors';
import { changeValue } from '../../store/form-inputs';
import type { LayoutNode } from '../../types';
import { label, link, openApp, openingOf, screen } from '../fixtures/open-app';

vi.mock('../../actions', async (load) => {
  const { executeAction, ...rest } = await load<typeof import('../../actions')>();
  return { ...rest, executeAction: vi.fn(executeAction) };
});

beforeEach(() => {
  vi.useFakeTimers();
  vi.mocked(executeAction).mockClear();
  initTracing(undefined);
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

describe('an object', () => {
  it('of an unknown type is left out, and those around it are drawn', async () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    const unknown = { ...label('?'), type: 'hologram' } as unknown as LayoutNode;
    const { text } = await openApp([screen('home', label('a'), unknown, label('b'))]);
    expect(text()).toBe('ab');
    expect(warn).toHaveBeenCalledWith("I don't know how to render hologram");
  });

  it('shows and hides with its rule, and takes no space while hidden', async () => {
    const visibility = {
      ...bind('rule', input('agreed', 'boolean')),
      bindingType: 'visibility',
      comparator: 'true',
    };
    const { text, store } = await openApp([
      screen('home', label('Terms'), label('Thank you', { attributes: { visibility } })),
    ]);
    const agree = (value: boolean) =>
      act(async () => {
        store.dispatch(changeValue(openingOf('home'), 'agreed', value));
      });
    expect(text()).toBe('Terms');
    await agree(true);
    expect(text()).toBe('TermsThank you');
    await agree(false);
    expect(text()).toBe('Terms');
  });
});

it('draws in the colours of the brand', async () => {
  const title = label('Plates', { attributes: { text: 'Plates', color: '@primary' } });
  const { top } = await openApp([screen('home', title)], {
    branding: { ...defaultBranding, primary: '#dd1b4c' },
  });
  const [text] = [...top().querySelectorAll('*')]
    .filter((element) => element.textContent)
    .slice(-1);
  expect(getComputedStyle(text).color).toContain('(221, 27, 76');
});

it('draws a pinned object again once its layout is frozen, as React Native leaves it', async () => {
  const pinned = label('Open now', { layout: { top: 40 } });
  const map = screen('map', label('Map'));
  map.layout.fixed.push(pinned);
  const { tap, goBack, text } = await openApp([screen('home', link('map')), map]);
  await tap('to map');
  await goBack();
  Object.freeze(pinned.layout);
  await tap('to map');
  expect(text()).toBe('Open nowMap');
});

it('leaves the rows of a covered screen as they were', async () => {
  const trucks: LayoutNode = {
    id: 'trucks',
    type: 'list',
    dataBinding: bind('trucks', list('users'), { bindingType: 'list' }),
    children: [label('truck ')],
  };
  const { page, store, tap, goBack, text } = await openApp([
    screen('home', trucks, link('next')),
    screen('next', label('Next')),
  ]);
  const receive = (...ids: number[]) =>
    act(async () => {
      store.dispatch({
        type: 'FETCH_COLLECTION_FULFILLED',
        payload: { data: ids.map((id) => ({ id })) },
        meta: { datasourceId: 'market', tableId: 'users', bindingId: ['trucks'], routeParams: {} },
      });
    });
  await receive(1, 2);
  await tap('to next');
  await receive(1, 2, 3);
  expect(page.querySelector('[data-testid="covered-screen"]')?.textContent).toBe(
    'truck truck to next',
  );
  await goBack();
  expect(text()).toBe('truck truck truck to next');
});

describe('a text', () => {
  it.each<[string, unknown, object, string]>([
    [
      'joins its parts, without empty ones',
      ['Hi ', input('name'), '!', input('count')],
      {},
      'Hi !0',
    ],
    ['is cut to its greatest length', 'Hello big world', { maxLength: 6 }, 'Hello...'],
    ['of just that length is whole', 'Hello big', { maxLength: 9 }, 'Hello big'],
    ['without a greatest length is whole', 'Hello big world', { maxLength: 0 }, 'Hello big world'],
    ['shows the number 0', 0, {}, '0'],
    ['shows nothing for false', false, {}, ''],
    ['shows nothing for null', null, {}, ''],
  ])('%s', async (_, text, attributes, shown) => {
    const app = await openApp([
      screen('home', label(text, { attributes: { text, ...attributes } })),
    ]);
    await act(async () => {
      app.store.dispatch(changeValue(openingOf('home'), 'count', 0));
    });
    expect(app.text()).toBe(shown);
  });
});

it('keeps the texts of a covered screen up to date', async () => {
  const { page, store, tap } = await openApp([
    screen('home', label(['Hi ', input('name')]), link('next')),
    screen('next', label('Next')),
  ]);
  await tap('to next');
  await act(async () => {
    store.dispatch(changeValue(openingOf('home'), 'name', 'Ada'));
  });
  expect(page.querySelector('[data-testid="covered-screen"]')?.textContent).toContain('Hi Ada');
});

describe('a tap', () => {
  const group = (actionType: string, eventType = 'tap') => ({
    eventType,
    actions: [{ id: actionType, actionType }],
  });
  const button = (settings: Partial<LayoutNode>) => label('Save', settings);

  it('runs the groups for taps side by side, once until they have ended', async () => {
    const ends: (() => void)[] = [];
    vi.mocked(executeAction).mockImplementation(
      () => new Promise((resolve) => ends.push(() => resolve(false))),
    );
    const actions = { a: group('createObject'), b: group('share'), c: group('logout', 'swipe') };
    const { tap, top, settle } = await openApp([
      screen('home', button({ actions: actions as LayoutNode['actions'] })),
    ]);
    const isBusy = () => top().querySelector('[role="button"]')?.getAttribute('aria-busy');

    await tap('Save');
    await tap('Save');
    const started = vi.mocked(executeAction).mock.calls.map(([run]) => run);
    expect(started).toEqual([actions.a, actions.b]);
    expect(isBusy()).toBe('true');
    for (const end of ends) end();
    await settle();
    expect(isBusy()).toBe('false');
    await tap('Save');
    expect(executeAction).toHaveBeenCalledTimes(4);
  });

  it('does nothing on a hidden object, which keeps its place', async () => {
    const { top } = await openApp([
      screen('home', { ...link('home'), attributes: { text: 'Secret', hidden: true } }),
    ]);
    expect(top().textContent).toBe('Secret');
    expect(top().querySelector('[role="button"]')).toBeNull();
  });
});
