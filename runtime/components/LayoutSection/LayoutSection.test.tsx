// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { label, openApp, screen } from '../../shell/fixtures/open-app';
import type { LayoutNode } from '../../types';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * The border, shadow and colour are the same in each case; only the background style differs.
 */
const container = (backgroundStyle: string): LayoutNode => ({
  id: 'container',
  type: 'section',
  attributes: {
    purpose: 'container',
    backgroundStyle,
    backgroundColor: '#ffc00e',
    borderStyle: 'solid',
    borderWidth: 2,
    borderColor: '#dd1b4c',
    shadow: { enabled: true, color: '#000000', size: 4 },
  },
  children: [label('Inside')],
});

/**
 * The three numbers are #ffc00e in decimal.
 */
const everything = {
  borderTopWidth: '2px',
  boxShadow: expect.stringContaining('4px'),
  backgroundColor: expect.stringContaining('255, 192, 14'),
};

// "image" looks like "color" because withBackground hands the colour style on under a picture;
// "none" loses its border and shadow as well.
it.each([
  ['none', { borderTopWidth: '0px', boxShadow: '', backgroundColor: '' }],
  ['color', everything],
  ['image', everything],
])('draws a container on the background "%s"', async (backgroundStyle, look) => {
  const object = container(backgroundStyle);
  // A deep copy, so that the last check notices if drawing wrote its changed attributes into the
  // app definition itself.
  const before = structuredClone(object);
  const { top, text } = await openApp([screen('home', object)]);

  expect(text()).toBe('Inside');
  expect(top().querySelector<HTMLElement>('[style*="border-width"]')?.style).toMatchObject(look);
  expect(object).toEqual(before);
});
