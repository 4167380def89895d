import type { KeyboardEvent } from 'react';

/** The toolkit leaves the space bar to buttons, but it also turns switches, picks tabs and ticks boxes. */
export const pressedBySpace = (press?: (() => void) | null): object => ({
  onKeyDown: (event: KeyboardEvent) => {
    if (event.key !== ' ') return;
    // It would scroll the page.
    event.preventDefault();
    if (!event.repeat) press?.();
  },
});
