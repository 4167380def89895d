import { useEffect, useState } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';

/** So long after a tap, in milliseconds, another one may be the second of two that meant one. */
export const SECOND_TAP = 350;

/**
 * Keeps the second of two taps from what has come into the place of the first one's target: for a moment
 * it lies over everything beside it. With another `key` it does so anew.
 */
export function SecondTapShield() {
  const [isUp, setUp] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setUp(false), SECOND_TAP);
    return () => clearTimeout(timer);
  }, []);
  // Phones leave out a view that shows nothing, unless they are told not to.
  return isUp && <View collapsable={false} style={StyleSheet.absoluteFill} {...keepingFocus} />;
}

/** In a browser, the tap would take the focus from a field that has just got it. */
const keepingFocus = {
  onMouseDown: (event: Event) => event.preventDefault(),
} as ViewProps;
