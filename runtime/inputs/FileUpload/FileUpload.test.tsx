// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { dataTypes } from '../../constants';
import { openApp, openingOf, screen } from '../../shell/fixtures/open-app';
import { getRawValue } from '../../store/form-inputs';

vi.mock('./pick-file', () => ({
  showFilePicker: async () => ({ filename: 'menu.pdf', data: 'AA==' }),
}));

let answer = (_status: number): Promise<void> => Promise.resolve();

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const uploaded = JSON.stringify({ filename: 'menu.pdf', url: 'a1.pdf' });
  vi.stubGlobal(
    'fetch',
    vi.fn(
      () =>
        new Promise((resolve) => {
          answer = (status) => act(async () => resolve(new Response(uploaded, { status })));
        }),
    ),
  );
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

it('names the file while it is sent and after that, until it is removed', async () => {
  const { page, text, tap, store } = await openApp([
    screen('home', { id: 'menu', type: 'fileUpload' }),
  ]);
  await tap('Choose File');
  expect(text()).toBe('menu.pdf');
  await answer(500);
  expect(document.querySelector('[role="alertdialog"]')?.textContent).toContain('uploading your');
  expect(text()).toBe('Choose File');

  await tap('Choose File');
  expect(page.querySelector('[role="progressbar"]')).not.toBeNull();
  await answer(200);
  expect(text()).toBe('menu.pdfRemove');
  expect(getRawValue(store.getState(), openingOf('home'), 'menu')).toMatchObject({ url: 'a1.pdf' });
  await tap('Remove');
  expect(text()).toBe('Choose File');
  expect(getRawValue(store.getState(), openingOf('home'), 'menu')).toBeUndefined();
});

it('keeps its form from being sent without it', async () => {
  const attributes = {
    reference: 'new',
    fields: [{ fieldId: 'menu', type: dataTypes.FILE }],
    collection: { datasourceId: 'db', tableId: 'trucks' },
  };
  const { tap } = await openApp([screen('home', { id: 'form', type: 'form', attributes })]);
  await tap('Choose File');
  await tap('SAVE');
  expect(fetch).toHaveBeenCalledTimes(1);
  await answer(200);
  await tap('SAVE');
  expect(fetch).toHaveBeenCalledTimes(2);
});
