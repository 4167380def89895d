import { expect, it } from 'vitest';
import { parseURL } from './deep-links';

const encode = (params: unknown) => encodeURIComponent(JSON.stringify(params));

it.each([
  [
    'parameters as texts',
    `plates://open/?screen=s&params=${encode({ n: 5, b: true })}`,
    { screen: 's', params: { n: '5', b: 'true' } },
  ],
  [
    'parameters that are no JSON',
    'https://x.example/go?screen=s&params={n',
    { screen: 's', params: {} },
  ],
  [
    'no parameters after their name',
    'https://x.example/?screen=s&params=',
    { screen: 's', params: {} },
  ],
  [
    'a list in place of parameters',
    `https://x.example/?screen=s&params=${encode([1])}`,
    { screen: 's', params: {} },
  ],
  [
    'bracketed names',
    'https://x.example/?screen=s&params[n]=5',
    { screen: 's', params: { n: '5' } },
  ],
  ['a segment without "?"', 'plates://screen=s', { screen: 's' }],
  ['a link up to its "#"', 'https://x.example/?screen=s#/top', { screen: 's' }],
  ['a link that names no screen', 'https://x.example/', {}],
  ['no link', undefined, {}],
])('reads %s', (_, url, link) => {
  expect(parseURL(url)).toEqual(link);
});
