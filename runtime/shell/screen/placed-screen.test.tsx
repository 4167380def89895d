// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { ObjectSource } from '../../../language/define';
import { card, component, label } from '../../../language/objects';
import { at, placedScreen } from '../../../language/placed-screen';
import { input } from '../../../language/sources';
import { is, shownIf } from '../../../language/values';
import { changeValue } from '../../store/form-inputs';
import { openApp, openingOf } from '../fixtures/open-app';

/** Measures as a browser does: a line of 20 points for every 30 letters. */
const observed = new Map<Element, () => void>();
class Observer {
  constructor(private readonly report: (entries: { target: Element }[]) => void) {}
  observe(target: Element) {
    observed.set(target, () => this.report([{ target }]));
    this.report([{ target }]);
  }
  unobserve(target: Element) {
    observed.delete(target);
  }
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('ResizeObserver', Observer);
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockImplementation(function (
    this: Element,
  ) {
    return Math.max(1, Math.ceil((this.textContent ?? '').length / 30)) * 20;
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/** A stored id, under which the input keeps its text. */
const NOTE = 'note'.padStart(25, '0');

const draws = vi.fn();
function Counter() {
  draws();
  return 'Counter';
}

const row = (top: number, object: ObjectSource) =>
  at({ top, left: 0, right: 0, height: 20 }, object);

it('moves what lies below a text that grows and an object that goes, and draws nothing else anew', async () => {
  const page = placedScreen(
    { id: 'page', name: 'Page' },
    {
      body: [
        row(0, label([input(NOTE)])),
        row(30, label('Draft', { visibility: shownIf(input(NOTE), is.missing()) })),
        row(60, component('test', 'Counter', {})),
      ],
    },
  );
  const { store, page: drawn, settle } = await openApp([page], { components: { Counter } });
  const top = () => {
    const boxes = [...drawn.querySelectorAll<HTMLElement>('[style*="absolute"]')];
    return boxes.findLast((box) => box.textContent === 'Counter')?.style.top;
  };
  const write = async (text: string) => {
    await act(async () => {
      store.dispatch(changeValue(openingOf('page'), NOTE, text));
    });
    await act(async () => {
      for (const report of observed.values()) report();
    });
    await settle();
  };

  expect(top()).toBe('60px');
  draws.mockClear();
  await write('Old Town');
  expect(top()).toBe('40px');
  await write('Old Town until nine, with tacos and lemonade for everybody');
  expect(top()).toBe('60px');
  await write('');
  expect(top()).toBe('60px');
  expect(draws).not.toHaveBeenCalled();
});

it('leaves nothing of a card whose content has gone, but keeps a bar at the top', async () => {
  const gone = { visibility: shownIf(input(NOTE), is.filled()) };
  const page = placedScreen(
    { id: 'page', name: 'Page' },
    {
      fixed: [at({ top: 20, left: 0, right: 0, height: 56 }, card([row(0, label('Bar', gone))]))],
      body: [row(0, card([row(0, label('Draft', gone))])), row(30, label('Below'))],
    },
  );
  const { store, page: drawn, settle } = await openApp([page]);
  const boxes = () =>
    [...drawn.querySelectorAll<HTMLElement>('[style*="absolute"]')].map(({ style }) => style);
  const [, bar, , stop, below] = boxes();
  expect([bar.height, stop.height, below.top]).toEqual(['77px', '0px', '10px']);

  await act(async () => {
    store.dispatch(changeValue(openingOf('page'), NOTE, 'Old Town'));
  });
  await settle();
  expect([stop.height, below.top]).toEqual(['20px', '30px']);
});
