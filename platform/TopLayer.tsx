import type { ReactNode } from 'react';

/** What must be seen over everything else. Phones draw their dialogs in windows of their own. */
export const TopLayer = ({ children }: { children: ReactNode }) => children;
