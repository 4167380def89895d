import { type RefObject, useEffect, useRef } from 'react';
import type { View } from 'react-native';

/** Coming back to one of these would open a keyboard or suggestions that nobody asked for. */
const FIELDS = 'input, select, textarea';

/**
 * Leads the keyboard and the screen reader to a layer of the page as it comes on top: to what led away
 * from it, or else to its beginning. Left alone, they would start again at the top of the page.
 */
export function useLayerFocus(ref: RefObject<View | null>, isOnTop: boolean): void {
  const lastUsed = useRef<HTMLElement>(null);

  useEffect(() => {
    const layer = ref.current as unknown as HTMLElement;
    const note = ({ target }: FocusEvent) => {
      if (target !== layer) lastUsed.current = target as HTMLElement;
    };
    // A layer that takes the focus on each click would keep the arrow keys from scrolling in it.
    const refuse = () => layer.removeAttribute('tabindex');
    layer.addEventListener('focusin', note);
    layer.addEventListener('pointerdown', refuse);
    return () => {
      layer.removeEventListener('focusin', note);
      layer.removeEventListener('pointerdown', refuse);
    };
  }, [ref]);

  useEffect(() => {
    if (!isOnTop) return;
    const lead = () => {
      const layer = ref.current as unknown as HTMLElement | null;
      const isTaken = document.activeElement?.closest('[aria-modal="true"]');
      if (!layer || isTaken || layer.contains(document.activeElement)) return;
      const opener = lastUsed.current;
      if (opener && layer.contains(opener) && !opener.matches(FIELDS)) {
        opener.focus({ preventScroll: true });
        return;
      }
      // What has no name would take the focus without a word.
      layer.role = 'group';
      layer.ariaLabel = layer.querySelector('[role="heading"]')?.textContent || null;
      layer.tabIndex = -1;
      layer.style.outline = 'none';
      layer.focus({ preventScroll: true });
    };
    // Not at once: the key that has led here would press what has the focus now.
    const timer = setTimeout(lead, 0);
    return () => clearTimeout(timer);
  }, [ref, isOnTop]);
}
