import { useEffect } from 'react';
import { usePresence } from '../context/presence';
import type { LayoutNode } from '../types';

/** A field that is to have the focus takes it when it is drawn, and each time that its screen comes into use. */
export function useAutoFocus({ attributes }: LayoutNode, takeFocus: () => void): void {
  const { active } = usePresence();
  const isDue = Boolean(attributes?.autoFocus);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each time.
  useEffect(() => {
    if (isDue) takeFocus();
  }, []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each time.
  useEffect(() => {
    if (isDue && active) takeFocus();
  }, [active]);
}
