import { Pressable, StyleSheet, Text, View } from 'react-native';
import { platformName } from '../../../platform/platform-name';

/** Stands in for an object that failed to draw; a tap draws it anew. */
export function ErrorBox({
  name,
  reason,
  onReset,
}: {
  name: string;
  reason?: string;
  onReset(): void;
}) {
  return (
    <Pressable style={styles.box} onPress={onReset} accessibilityRole="button">
      <Text style={styles.text}>Error rendering: {name}</Text>
      {reason && <Text style={styles.text}>{reason}</Text>}
      <Text style={[styles.text, styles.bold]}>
        {platformName() === 'web' ? 'Click' : 'Tap'} to reset
      </Text>
    </Pressable>
  );
}

/** Stands in for a component that the app definition does not describe. */
export function MissingComponent({ name }: { name: string }) {
  return (
    <View style={styles.box}>
      <Text style={styles.text}>Missing component: {name}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { padding: 5, backgroundColor: '#fcc', borderColor: '#d00', borderWidth: 1 },
  text: { color: '#d00' },
  bold: { fontWeight: 'bold' },
});
