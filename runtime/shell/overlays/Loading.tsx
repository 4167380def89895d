import { ActivityIndicator, View } from 'react-native';

export function Loading() {
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
      <ActivityIndicator size="large" color="#999999" accessibilityLabel="Loading" />
    </View>
  );
}
