import { memo, type ReactElement, useLayoutEffect, useRef, useState } from 'react';
import { Dimensions, View } from 'react-native';
import { type VisibleSpan, watchVisibleSpan } from '../../../platform/visible-span';
import { rowsNear } from './rows-near';

type Key = string | number;
type RowElement = ReactElement<Record<string, unknown>>;

interface VirtualRowsProps<Row> {
  rows: readonly Row[];
  keyOf(row: Row): Key;
  renderRow(row: Row, index: number): RowElement;
  /** What a row is taken to need until some have been measured; another estimate starts anew. */
  estimatedHeight: number;
}

/**
 * The rows of a list that stands inside a scrolling screen. Only those near the window are drawn, and
 * the others leave their room free, so that the screen is as long as its whole list.
 */
export function VirtualRows<Row>({
  rows,
  keyOf,
  renderRow,
  estimatedHeight,
}: VirtualRowsProps<Row>) {
  const box = useRef<View>(null);
  const [{ span, kept }, setSight] = useState<Sight>(firstSight);
  const chooseKept = useRef<(span: VisibleSpan) => readonly Key[]>(() => []);
  const [measured, setMeasured] = useState(() => noHeights(estimatedHeight));
  if (measured.estimate !== estimatedHeight) setMeasured(noHeights(estimatedHeight));

  useLayoutEffect(
    () =>
      box.current
        ? watchVisibleSpan(box.current, (next) =>
            setSight((drawn) =>
              isStillCovered(drawn.span, next)
                ? drawn
                : { span: next, kept: chooseKept.current(next) },
            ),
          )
        : undefined,
    [],
  );

  const { known } = measured;
  const usualHeight = known.size ? sum(known.values()) / known.size : estimatedHeight;
  const keys = rows.map(keyOf);
  const heights = keys.map((key) => known.get(key) ?? usualHeight);
  const margin = span.bottom - span.top;
  const { first, end, above, below } = rowsNear(heights, span, margin, findRun(keys, kept));
  chooseKept.current = (next) => {
    const inSight = rowsNear(heights, next, 0);
    // Whoever sees the beginning of the list is to see what comes there.
    return next.top > 0 ? keys.slice(inSight.first, inSight.end) : [];
  };

  // The free room is two boxes and not a padding: a browser that keeps what is being read in its place
  // stops doing so when the padding around it changes.
  return (
    <View ref={box} role="list">
      <View style={{ height: above }} />
      {rows.slice(first, end).map((row, position) => (
        <MeasuredRow
          key={keyOf(row)}
          id={keyOf(row)}
          content={renderRow(row, first + position)}
          heights={known}
        />
      ))}
      <View style={{ height: below }} />
    </View>
  );
}

interface Sight {
  span: VisibleSpan;
  /** The rows that stood there. Only as long as they are drawn, a browser can keep them in their place. */
  kept: readonly Key[];
}

/** Until the list knows where it stands, it is taken to begin at the top of the window. */
const firstSight = (): Sight => ({
  span: { top: 0, bottom: Dimensions.get('window').height },
  kept: [],
});

/** Where these rows stand now, from the first one that is still there. */
function findRun(keys: readonly Key[], kept: readonly Key[]) {
  const first = keys.findIndex((key) => kept.includes(key));
  return first < 0 ? undefined : { first, end: first + kept.length };
}

interface MeasuredRowProps {
  id: Key;
  content: RowElement;
  heights: Map<Key, number>;
}

/** Rows that are there already stay untouched while others come near or change. */
const MeasuredRow = memo(
  function MeasuredRow({ id, content, heights }: MeasuredRowProps) {
    return (
      <View
        onLayout={({ nativeEvent }) => {
          // A screen that is hidden for a while reports nothing of use.
          if (nativeEvent.layout.height) heights.set(id, nativeEvent.layout.height);
        }}
      >
        {content}
      </View>
    );
  },
  (before, after) => before.heights === after.heights && saysTheSame(before.content, after.content),
);

/** Each drawing of the list makes new elements, mostly of the same values. */
function saysTheSame(before: RowElement, after: RowElement): boolean {
  const names = Object.keys(after.props);
  return (
    before.type === after.type &&
    names.length === Object.keys(before.props).length &&
    names.every((name) => Object.is(before.props[name], after.props[name]))
  );
}

const noHeights = (estimate: number) => ({ estimate, known: new Map<Key, number>() });

/** Rows are drawn a whole window ahead, so most scrolling needs no new ones. */
const isStillCovered = (drawn: VisibleSpan, next: VisibleSpan) =>
  Math.abs(next.top - drawn.top) < (drawn.bottom - drawn.top) / 3 &&
  Math.abs(next.bottom - drawn.bottom) < (drawn.bottom - drawn.top) / 3;

function sum(numbers: Iterable<number>): number {
  let total = 0;
  for (const number of numbers) total += number;
  return total;
}
