// @vitest-environment happy-dom
import { act } from 'react';
import { Text } from 'react-native';
import { expect, it, vi } from 'vitest';
import type { VisibleSpan } from '../../../platform/visible-span';
import { draw } from '../../draw-in-test';
import { VirtualRows } from './VirtualRows';

/**
 * Holds the callback that the list hands to the mocked watcher, so that a test can scroll by
 * calling it. It is set when the list is mounted, so draw has to come first.
 */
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
  // At 100 points a row, 20,000 points down is row 200. The window shows five rows and as much
  // again is drawn on either side, which stays below 20.
  await act(async () => scrollTo({ top: 20_000, bottom: 20_500 }));
  expect(shown().length).toBeLessThan(20);
  expect(shown()).toContain('truck 200 is 200');
});

it('keeps what is being read drawn when many rows come before it, so that it can stay in its place', async () => {
  // The newest row comes first and the numbers fall: with 100 rows, truck 50 stands at index 50;
  // with 160, at index 110.
  const list = (count: number) => (
    <VirtualRows
      rows={Array.from({ length: count }, (_, index) => count - index)}
      keyOf={(row) => row}
      estimatedHeight={100}
      renderRow={(row) => <Text>{`truck ${row}`}</Text>}
    />
  );
  const { page, redraw } = await draw(list(100));
  await act(async () => scrollTo({ top: 5000, bottom: 5500 }));
  // The span is still 5000 to 5500, where truck 110 now stands. The rows last in sight are drawn
  // only because their keys were kept.
  await redraw(list(160));
  expect(page.textContent).toContain('truck 50truck 49truck 48truck 47truck 46');
  await act(async () => scrollTo({ top: 11_000, bottom: 11_500 }));
  expect(page.textContent).toContain('truck 50');
  expect(page.textContent).not.toContain('truck 100');

  // Whoever is at the beginning sees what comes there.
  await act(async () => scrollTo({ top: 0, bottom: 500 }));
  // At the top no keys are kept, so the span alone decides: truck 160 has moved to index 60 and is
  // not drawn.
  await redraw(list(220));
  expect(page.textContent).toContain('truck 220');
  expect(page.textContent).not.toContain('truck 160');
});

const drawn: string[] = [];
function Truck({ name }: { name: string }) {
  drawn.push(name);
  return <Text>{name}</Text>;
}

it('draws a row that has changed, and leaves the others as they are', async () => {
  const list = (...rows: string[]) => (
    <VirtualRows
      rows={rows}
      keyOf={(name) => name.charAt(0)}
      estimatedHeight={100}
      renderRow={(name) => <Truck name={name} />}
    />
  );
  const { page, redraw } = await draw(list('1 Taco Bus', '2 Kebab Van', '3 Soup Car'));
  await act(async () => scrollTo({ top: 0, bottom: 500 }));
  // Forgets the first drawing, so that only what the redraw causes is counted.
  drawn.length = 0;
  await redraw(list('1 Taco Bus', '2 Falafel Van', '3 Soup Car'));
  expect(page.textContent).toBe('1 Taco Bus2 Falafel Van3 Soup Car');
  // The key is the first character, so row 2 remains the same row with another name. The others
  // get new elements with equal props, which the memo comparison lets pass.
  expect(drawn).toEqual(['2 Falafel Van']);
});
