import { useEffect, useRef } from 'react';
import { onKeyboardShown } from '../../../platform/keyboard';
import type { ScreenDefinition } from '../../types';

const DELAY = 10;

interface ScrollingBody {
  scrollToEnd(options: { animated: boolean }): void;
}

/**
 * Keeps a body that grows at its end, as a conversation does, scrolled to that end. The result is to be
 * called whenever the body's size has changed.
 */
export function useReverseScroll(
  getBody: () => ScrollingBody | null | undefined,
  { reverseScroll }: ScreenDefinition,
  animated: boolean,
): () => void {
  const scrollToEnd = () => {
    if (reverseScroll) setTimeout(() => getBody()?.scrollToEnd({ animated }), DELAY);
  };
  const latest = useRef(scrollToEnd);
  latest.current = scrollToEnd;
  useEffect(() => onKeyboardShown(() => latest.current()), []);
  return scrollToEnd;
}
