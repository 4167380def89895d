import type { ReactNode } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface BusyContentProps {
  isBusy: boolean;
  spinnerColor?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * The content of a button, or a spinner in its place. The blanked content keeps its room, so that the
 * button stays as large as it was.
 */
export function BusyContent({ isBusy, spinnerColor, style, children }: BusyContentProps) {
  return (
    <View style={styles.box}>
      <View style={[styles.content, style, isBusy && styles.blanked]}>{children}</View>
      {isBusy && (
        <ActivityIndicator size="small" color={spinnerColor} style={StyleSheet.absoluteFill} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexGrow: 1, justifyContent: 'center' },
  content: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  blanked: { opacity: 0 },
});
