import type { ReactNode } from 'react';
import { createPortal } from 'react-dom';
import { StyleSheet, View } from 'react-native';
import { getPageFrame } from './page-frame';

/** What must be seen over everything else: dialogs lie beside the app in the page, and above it. */
export function TopLayer({ children }: { children: ReactNode }) {
  return createPortal(
    <View style={styles.layer}>{children}</View>,
    getPageFrame() ?? document.body,
  );
}

const styles = StyleSheet.create({
  /** The toolkit gives its dialogs 9999. */
  layer: { ...StyleSheet.absoluteFill, zIndex: 10_000, pointerEvents: 'box-none' },
});
