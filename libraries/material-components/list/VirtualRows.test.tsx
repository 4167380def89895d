// @vitest-environment happy-dom
import { act } from 'react';
import { Text } from 'react-native';
import { expect, it, vi } from 'vitest';
import type { VisibleSpan } from '../../../platform/visible-span';
import { draw } from '../../draw-in-test';
import { VirtualRows } from './VirtualRows';

let scrollTo: (span: VisibleSpan) => void;
vi.mock('../../../platform/visible-span', () => ({
  watchVisibleSpan: (_list: unknown, onChange: typeof scrollTo) => {
    scrollTo = onChange;
    return () => {};
  },
}));

it('draws only what is near the window, each row under its own number', async () => {
  const rows = Array.from({ length: 500 }, (_, index) => `truck ${index}`);
  const { page } = await draw(
    <VirtualRows
      rows={rows}
      keyOf={(row) => row}
      estimatedHeight={100}
      renderRow={(row, index) => <Text>{`${row} is ${index}`}</Text>}
    />,
  );
  const shown = () => [...page.querySelectorAll('[dir]')].map(({ textContent }) => textContent);
  await act(async () => scrollTo({ top: 20_000, bottom: 20_500 }));
  expect(shown().length).toBeLessThan(20);
  expect(shown()).toContain('truck 200 is 200');
});
