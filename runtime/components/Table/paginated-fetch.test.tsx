// @vitest-environment happy-dom
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { draw } from '../../../libraries/draw-in-test';
import {
  bind,
  field,
  fromRoute,
  input,
  list,
  openMarket,
  record,
} from '../../bindings/fixtures/market';
import { ServicesProvider } from '../../context/services';
import type { LayoutNode, ScreenDefinition, Services } from '../../types';
import { usePaginatedFetch } from './paginated-fetch';

const TABLE: LayoutNode = { id: 'table', type: 'table' };

/** A table of spots, searched by name, beside a list of cuisines and the record of a vendor. */
const screen = {
  dataBindings: {
    table: bind(
      'table',
      list('spots', {
        options: {
          filter: [
            [
              {
                fieldId: 'name',
                comparator: 'contains',
                comparison: bind('term', input('search')),
              },
            ],
          ],
        },
      }),
    ),
    cuisines: bind('cuisines', list('cuisines')),
    vendor: bind('vendor', field(record('users', fromRoute), 'name')),
  },
  actions: {},
} as unknown as ScreenDefinition;

type Pages = ReturnType<typeof usePaginatedFetch>;

function Table({ goToFirstPage, onDraw }: { goToFirstPage(): void; onDraw(pages: Pages): void }) {
  onDraw(usePaginatedFetch({ object: TABLE, component: screen, pageSize: 10, goToFirstPage }));
  return null;
}

async function openTable() {
  const market = openMarket({ 'market.users': 7 });
  const requests: string[] = [];
  const answers: ((status: number) => void)[] = [];
  vi.stubGlobal('fetch', async (url: string) => {
    const { pathname, searchParams } = new URL(url, 'http://test');
    const [, path] = pathname.split('/tables/');
    requests.push(`${path} ${searchParams.get('offset')} ${searchParams.get('limit')}`);
    if (path !== 'spots') return new Response('', { status: 404 });
    const status = await new Promise<number>((resolve) => answers.push(resolve));
    return new Response('[]', { status });
  });

  const goToFirstPage = vi.fn();
  const onDraw = vi.fn<(pages: Pages) => void>();
  const services = { ...market.context, getStore: () => market.store, getBaseURL: () => 'db' };
  await draw(
    <ServicesProvider value={services as unknown as Services}>
      <Table goToFirstPage={goToFirstPage} onDraw={onDraw} />
    </ServicesProvider>,
  );
  return {
    market,
    goToFirstPage,
    takeRequests: () => requests.splice(0).sort(),
    answer: (status = 200) => act(async () => answers.shift()?.(status)),
    fetchPageData: onDraw.mock.calls[0][0].fetchPageData,
  };
}

it('fetches its pages one after the other, and no other list', async () => {
  const { takeRequests, answer, fetchPageData } = await openTable();
  expect(takeRequests()).toEqual(['spots null 10', 'users/7 null null']);
  await answer();
  expect(takeRequests()).toEqual(['spots 10 10', 'users/7 null null']);
  fetchPageData(2);
  expect(takeRequests()).toEqual([]);
  await answer();
  expect(takeRequests()).toEqual(['spots 20 10', 'users/7 null null']);
  await answer();
});

it('asks for no page behind one that has failed', async () => {
  const { takeRequests, answer, fetchPageData } = await openTable();
  takeRequests();
  await answer(500);
  expect(takeRequests()).toEqual([]);
  await act(async () => {
    fetchPageData(1);
  });
  expect(takeRequests()).toContain('spots null 10');
  await answer();
  expect(takeRequests()).toContain('spots 10 10');
  await answer();
});

it('starts again when its rows are searched, and only then', async () => {
  const { market, goToFirstPage } = await openTable();
  market.enter('note', 'taco');
  expect(goToFirstPage).not.toHaveBeenCalled();
  market.enter('search', 'taco');
  expect(goToFirstPage).toHaveBeenCalledOnce();
});
