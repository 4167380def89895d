import { Pressable, StyleSheet, Text, View } from 'react-native';
import { platformName } from '../../../platform/platform-name';
import type { LayoutNode, LibraryComponentManifest } from '../../types';

export const componentTitle = ({ attributes }: LayoutNode): string =>
  `${attributes?.libraryName}.${attributes?.componentName}`;

/** Stands in for a component that failed to draw; a tap draws it anew. */
export function LibraryComponentError({
  object,
  manifest,
  onResetComponent,
}: {
  object: LayoutNode;
  manifest?: LibraryComponentManifest;
  onResetComponent(): void;
}) {
  return (
    <Pressable style={styles.box} onPress={onResetComponent} accessibilityRole="button">
      <Text style={styles.text}>
        Error rendering: {manifest?.displayName ?? componentTitle(object)}
      </Text>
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
