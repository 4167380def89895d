// @vitest-environment happy-dom
import type { ReactNode } from 'react';
import { expect, it } from 'vitest';
import { draw } from '../../libraries/draw-in-test';
import { ServicesProvider, useServices } from '../context/services';
import type { LayoutNode, Services } from '../types';
import { readId, useRowServices } from './row-services';

it.each([
  ['42', 42],
  [42, 42],
  ['007', '007'],
  ['1e5', '1e5'],
  ['12345678901234567890', '12345678901234567890'],
  ['taco-truck', 'taco-truck'],
  ['true', 'true'],
  ['{"truck":7}', { truck: 7 }],
])('reads the id %o as %o', (id, read) => {
  expect(readId(id)).toEqual(read);
});

function Row({ list, id, children }: { list: string; id: number | string; children: ReactNode }) {
  const object = { id: list, type: 'list', dataBinding: { id: `records of ${list}` } };
  const place = { datasourceId: 'market', tableId: list };
  const services = useRowServices(object as LayoutNode, { id }, place);
  return <ServicesProvider value={services}>{children}</ServicesProvider>;
}

function Reader({ onRead }: { onRead(services: Services): void }) {
  onRead(useServices());
  return null;
}

it('finds the record of each row around it, those further out first', async () => {
  let services = {} as Services;
  const screen = { getBinding: () => null, getBindings: () => ({}), getBindingsList: () => [] };
  await draw(
    <ServicesProvider value={screen as Partial<Services>}>
      <Row list="menus" id={3}>
        <Row list="dishes" id="42">
          <Reader
            onRead={(read) => {
              services = read;
            }}
          />
        </Row>
      </Row>
    </ServicesProvider>,
  );
  expect(services.getBindingsList()).toEqual([3, '42']);
  expect(services.getBindings()).toEqual({ 'market.menus': 3, 'market.dishes': '42' });
  expect(services.getBinding('records of dishes')).toMatchObject({ id: 42 });
  expect(services.getBinding('menus')).toMatchObject({ id: 3 });
  expect(services.getBinding('trucks')).toBeNull();
});
