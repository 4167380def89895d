import { createContext, useContext } from 'react';
import type { View } from 'react-native';

/** What holds for all objects of a screen at once, and changes while it stands. */
interface Presence {
  /** The screen is on top and its data have been fetched. */
  active: boolean;
  topScreen: boolean;
  /**
   * Scrolls to so many points below the top of the body, or of something drawn in it. Absent for what is
   * pinned over the scrolling body.
   */
  scrollTo?(distance: number, start?: View | null): void;
  setScrollEnabled?(enabled: boolean): void;
}

const PresenceContext = createContext<Presence>({ active: false, topScreen: false });

/** Hand over a memoised value, or everything that reads it redraws. */
export const PresenceProvider = PresenceContext.Provider;

/** For the few objects that act on it: most stay as they are while their screen comes and goes. */
export const usePresence = (): Presence => useContext(PresenceContext);
