import { Pressable, StyleSheet, Text } from 'react-native';

/** Stands in the place of a screen that cannot be drawn. Not every device has a button to leave it. */
export function ErrorScreen({ message, onPress }: { message: string; onPress?(): void }) {
  return (
    <Pressable style={styles.screen} onPress={onPress} role={onPress && 'button'}>
      <Text style={styles.message}>{message}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#ddd', alignItems: 'center', justifyContent: 'center' },
  message: { color: '#aaa', fontSize: 24, textAlign: 'center' },
});
