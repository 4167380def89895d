import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { initialWindowMetrics, SafeAreaListener } from 'react-native-safe-area-context';

export interface CoveredEdges {
  top: number;
  bottom: number;
}

/** Tells how far the system's bars reach over the app, and does so again when the device is turned. */
export function CoveredEdgesWatcher({ onChange }: { onChange(edges: CoveredEdges): void }) {
  const told = useRef({ height: 0, top: 0, bottom: 0 });
  const tell = (height: number, { top, bottom }: CoveredEdges) => {
    const { current: before } = told;
    // A card over a screen may hide the status bar: the screen below it must not move up for that.
    const highest = height === before.height ? Math.max(top, before.top) : top;
    const isKnown = height === before.height && highest === before.top && bottom === before.bottom;
    if (isKnown) return;
    told.current = { height, top: highest, bottom };
    onChange({ top: highest, bottom });
  };
  return (
    <SafeAreaListener
      style={StyleSheet.absoluteFill}
      pointerEvents="none"
      onChange={({ insets, frame }) => tell(frame.height, insets)}
    />
  );
}

const STATUS_BAR_HEIGHT = 24;

/** Whether the status bar makes room for a notch, a dynamic island or a camera. */
export const hasNotch = () => (initialWindowMetrics?.insets.top ?? 0) > STATUS_BAR_HEIGHT;
