import { useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

/** The width of a list: at first that of its design, then the measured one. */
export function useWidth(designed = 0) {
  const [fullWidth, setFullWidth] = useState(designed);
  const measureWidth = ({ nativeEvent }: LayoutChangeEvent) =>
    // A screen that is hidden for a while reports no width.
    setFullWidth((before) => nativeEvent.layout.width || before);
  return { fullWidth, measureWidth };
}
