import { ScrollView, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { gallery } from '.';

/** The page for developers on which the library components are looked at one by one. */
export function Gallery() {
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      {gallery.map(({ component, states }) => (
        <View key={component} role="region" aria-label={component} style={styles.component}>
          <Text role="heading" style={styles.title}>
            {component}
          </Text>
          <View style={styles.states}>
            {Object.entries(states).map(([name, view]) => (
              <View key={name} role="group" aria-label={name} style={styles.state}>
                <Text style={styles.name}>{name}</Text>
                {view}
              </View>
            ))}
          </View>
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  /** The whole window, out of the frame that keeps the app as narrow as a phone. */
  page: { position: 'fixed', inset: 0, backgroundColor: '#eef0f2' } as unknown as ViewStyle,
  content: { padding: 24, gap: 40 },
  component: { gap: 12 },
  title: { fontSize: 22, fontWeight: '700', color: '#212121' },
  states: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-start', gap: 16 },
  /** As wide as the phone that the screens are designed for. */
  state: {
    width: 375,
    maxWidth: '100%',
    padding: 16,
    gap: 12,
    backgroundColor: '#ffffff',
    borderRadius: 12,
    overflow: 'hidden',
  },
  name: { fontSize: 12, color: '#757575' },
});
