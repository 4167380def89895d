import type { ReactNode } from 'react';
import { Modal, StyleSheet, View } from 'react-native';

/** A card over the whole page. Escape closes it, and so does a click beside it. */
export function BrowserDialog({
  role,
  label,
  maxWidth,
  onClose,
  children,
}: {
  role: 'dialog' | 'alertdialog';
  label: string;
  maxWidth: number;
  onClose(): void;
  children: ReactNode;
}) {
  return (
    <Modal transparent animationType="fade" onRequestClose={onClose}>
      <View style={styles.window}>
        {/* Nothing to focus: the keys belong to the card. */}
        <View
          style={styles.backdrop}
          onStartShouldSetResponder={() => true}
          onResponderRelease={onClose}
        />
        <View style={[styles.card, { maxWidth }]} role={role} aria-modal aria-label={label}>
          {children}
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  card: {
    width: '100%',
    borderRadius: 14,
    backgroundColor: '#fff',
    overflow: 'hidden',
    boxShadow: '0 12px 32px rgba(0, 0, 0, 0.25)',
  },
});
