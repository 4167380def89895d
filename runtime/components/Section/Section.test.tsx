// @vitest-environment happy-dom
import { expect, it } from 'vitest';
import { draw } from '../../../libraries/draw-in-test';
import type { Attributes, BaseProps } from '../../types';
import { Line } from '../Line/Line';
import { Section } from './Section';

/** A card of the market, with everything switched on. */
const card = {
  borderStyle: 'solid',
  borderWidth: 2,
  borderColor: '#dd1b4c',
  backgroundStyle: 'color',
  backgroundColor: '#ffffff',
};

it.each<[string, typeof Section | typeof Line, Attributes, object]>([
  [
    'a fill, and a border that straddles its edge',
    Section,
    card,
    { top: '-1px', borderTopWidth: '2px', backgroundColor: expect.stringContaining('255') },
  ],
  ['no border', Section, { ...card, borderStyle: 'none' }, { top: '0px', borderTopWidth: '0px' }],
  ['no fill', Section, { ...card, backgroundStyle: 'none' }, { backgroundColor: '' }],
  ['one rule', Line, card, { top: '-1px', borderTopWidth: '2px', borderBottomWidth: '0px' }],
])('draws %s', async (_, Shape, attributes, style) => {
  const props = { object: { id: 'shape', type: 'section', attributes } } as BaseProps;
  const { page } = await draw(<Shape {...props} />);
  expect(page.querySelector<HTMLElement>('[style*="border"]')?.style).toMatchObject(style);
});
