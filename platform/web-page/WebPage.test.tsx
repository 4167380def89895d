// @vitest-environment happy-dom
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, it } from 'vitest';
import { WebPage } from './WebPage';

it.each([
  ['https://plates.test/menu', true],
  [`${window.location.origin}/?screen=home`, false],
  ['/menu', false],
  ['https://', false],
])('keeps the page at %s from leading the app', (address, hasOwnOrigin) => {
  const [, sandbox] =
    /sandbox="([^"]*)"/.exec(renderToStaticMarkup(<WebPage address={address} />)) ?? [];
  const rights = sandbox.split(' ');
  expect(rights).toContain('allow-scripts');
  expect(rights.includes('allow-same-origin')).toBe(hasOwnOrigin);
  expect(sandbox).not.toContain('top-navigation');
});
