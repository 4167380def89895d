import { type ReactNode, useEffect, useState } from 'react';
import { Modal, StyleSheet, View } from 'react-native';

/** In milliseconds. Many people click twice on what they open; the second click must not close it again. */
const DOUBLE_CLICK = 500;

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
  useReturnedFocus();
  const [openedAt] = useState(Date.now);
  const closeBeside = () => {
    if (Date.now() - openedAt > DOUBLE_CLICK) onClose();
  };
  return (
    <Modal transparent animationType="fade" onRequestClose={onClose}>
      <View style={styles.window}>
        {/* Nothing to focus: the keys belong to the card. */}
        <View
          style={styles.backdrop}
          onStartShouldSetResponder={() => true}
          onResponderRelease={closeBeside}
        />
        <View style={[styles.card, { maxWidth }]} role={role} aria-modal aria-label={label}>
          {children}
        </View>
      </View>
    </Modal>
  );
}

/** People who use the keyboard go on where they were before the dialog. */
function useReturnedFocus(): void {
  const [opener] = useState(() => document.activeElement);
  useEffect(
    () => () => {
      // Not at once: the key that has closed the dialog would press what opened it. By then, quick people
      // may have gone on.
      setTimeout(() => {
        const isTaken = document.activeElement !== document.body;
        if (!isTaken && opener instanceof HTMLElement) opener.focus();
      }, 0);
    },
    [opener],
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
