// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { link, openApp, openingOf, screen } from '../../shell/fixtures/open-app';
import { changeValue, getRawValue } from '../../store/form-inputs';
import type { LayoutNode } from '../../types';
import { typeInto } from '../fixtures/type-into';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

const cuisines = {
  type: 'binding',
  id: 'cuisines',
  source: { type: 'data', datasourceId: 'db', tableId: 'cuisines', dataType: 'list' },
  options: { labelField: 'name' },
};

async function openSelect(settings: Partial<LayoutNode>) {
  const select = { id: 'select', type: 'select' as const, ...settings };
  const app = await openApp([screen('home', select, link('next')), screen('next')]);
  const control = () => app.page.querySelector('select') as HTMLSelectElement;
  return {
    ...app,
    control,
    options: () => [...control().options].map(({ text }) => text),
    chosen: () => control().selectedOptions[0].text,
    stored: () => getRawValue(app.store.getState(), openingOf('home'), 'select'),
    write: (inputId: string, value: unknown) =>
      act(async () => void app.store.dispatch(changeValue(openingOf('home'), inputId, value))),
    receive: (...names: string[]) =>
      act(async () => {
        app.store.dispatch({
          type: 'FETCH_COLLECTION_FULFILLED',
          payload: { data: names.map((name, index) => ({ id: index + 1, name })) },
          meta: { datasourceId: 'db', tableId: 'cuisines', bindingId: 'cuisines', routeParams: {} },
        });
      }),
  };
}

it('offers records in their order, and stores the id of the chosen one', async () => {
  const { receive, options, control, stored, chosen } = await openSelect({
    attributes: { select: cuisines, placeholder: 'Any' },
  });
  expect(options()).toEqual(['Any']);
  await receive('Tacos', 'Burgers');
  expect(options()).toEqual(['Any', 'Tacos', 'Burgers']);
  await typeInto(control(), '2');
  expect([stored(), chosen()]).toEqual([2, 'Burgers']);
  await typeInto(control(), '_placeholder');
  expect([stored(), chosen()]).toEqual([null, 'Any']);
});

it('follows its default whenever that changes, even below another screen', async () => {
  const defaultValue = { type: 'binding', source: { type: 'input', objectId: 'favourite' } };
  const { receive, write, control, chosen, stored, tap } = await openSelect({
    attributes: { select: cuisines, placeholder: 'Any', defaultValue },
  });
  await receive('Tacos', 'Burgers');
  await write('favourite', { id: 2 });
  expect(chosen()).toBe('Burgers');
  await typeInto(control(), '1');
  expect(stored()).toBe(1);
  // A related record may be known by its id alone.
  await write('favourite', 2);
  expect(stored()).toBe(1);
  await tap('to next');
  await write('favourite', null);
  expect(stored()).toBeNull();
});

it('in a form waits for its records, and chooses none by itself', async () => {
  const { receive, page, options, chosen } = await openSelect({
    id: 'cuisines',
    dataBinding: { ...cuisines, bindingType: 'list' } as LayoutNode['dataBinding'],
  });
  expect(page.querySelector('[role="progressbar"]')).not.toBeNull();
  await receive('Tacos');
  expect(page.querySelector('[role="progressbar"]')).toBeNull();
  expect(options()).toContain('Tacos');
  expect(chosen()).toBe('');
});
