import { useEffect, useRef } from 'react';

/** Runs after every drawing but the first, with the values of the drawing before. */
export function useUpdate<Values>(values: Values, update: (previous: Values) => void): void {
  const drawn = useRef<Values>(undefined);
  useEffect(() => {
    const previous = drawn.current;
    drawn.current = values;
    if (previous) update(previous);
  });
}
