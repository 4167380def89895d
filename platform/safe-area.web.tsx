import { useEffect } from 'react';
import type { CoveredEdges } from './safe-area';

export type { CoveredEdges } from './safe-area';

/** The height that every layout leaves free at the top. */
const EDGES: CoveredEdges = { top: 20, bottom: 0 };

/** Browsers tell what covers a page to style sheets alone. */
export function CoveredEdgesWatcher({ onChange }: { onChange(edges: CoveredEdges): void }) {
  useEffect(() => onChange(EDGES), [onChange]);
  return null;
}

export const hasNotch = () => false;
