import { useSyncExternalStore } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { AlertButton } from './alert';
import { BrowserDialog } from './BrowserDialog';

interface Alert {
  title: string;
  message?: string;
  buttons: AlertButton[];
}

const OK: AlertButton = { text: 'OK' };

/** The first one is on show, the others follow one by one as it closes. */
let waiting: readonly Alert[] = [];
const listeners = new Set<() => void>();

function change(alerts: readonly Alert[]): void {
  waiting = alerts;
  for (const listener of listeners) listener();
}

/** Tells something that must be read. Without buttons it has an "OK"; a tap outside closes it too. */
export function alert(title: string, message?: string, buttons?: AlertButton[]): void {
  // A key that is held down asks many times, and wants one answer.
  if (waiting.some((other) => other.title === title && other.message === message)) return;
  change([...waiting, { title, message, buttons: buttons?.length ? buttons : [OK] }]);
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** Draws the alerts, which a browser page has to do itself. */
export function AlertHost() {
  const shown = useSyncExternalStore(subscribe, () => waiting[0]);
  if (!shown) return null;

  const close = () => change(waiting.slice(1));
  const choose = (button: AlertButton) => {
    close();
    button.onPress?.();
  };
  return (
    <BrowserDialog role="alertdialog" label={shown.title} maxWidth={300} onClose={close}>
      <View style={styles.content}>
        <Text style={styles.title}>{shown.title}</Text>
        {shown.message ? <Text style={styles.message}>{shown.message}</Text> : null}
      </View>
      <View style={shown.buttons.length > 2 ? styles.column : styles.row}>
        {shown.buttons.map((button) => (
          <Pressable
            key={button.text}
            role="button"
            onPress={() => choose(button)}
            style={({ pressed }) => [styles.button, pressed && styles.pressed]}
          >
            <Text
              style={[
                styles.label,
                button.style === 'cancel' && styles.cancel,
                button.style === 'destructive' && styles.destructive,
              ]}
            >
              {button.text}
            </Text>
          </Pressable>
        ))}
      </View>
    </BrowserDialog>
  );
}

const EDGE = { borderColor: '#e3e3e3', borderStyle: 'solid' } as const;

const styles = StyleSheet.create({
  content: { padding: 20, gap: 6 },
  title: { fontSize: 17, fontWeight: '600', textAlign: 'center', color: '#212121' },
  message: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: '#616161' },
  // Each button has a line on its left. Those of the first ones lie outside of the card.
  row: { flexDirection: 'row', flexWrap: 'wrap', marginLeft: -1 },
  column: { flexDirection: 'column', marginLeft: -1 },
  button: {
    ...EDGE,
    flexGrow: 1,
    flexBasis: 'auto',
    borderTopWidth: 1,
    borderLeftWidth: 1,
    paddingVertical: 13,
    paddingHorizontal: 12,
    alignItems: 'center',
  },
  pressed: { backgroundColor: '#f2f2f2' },
  label: { fontSize: 16, fontWeight: '600', color: '#1565c0' },
  cancel: { fontWeight: '400' },
  destructive: { color: '#c62828' },
});
