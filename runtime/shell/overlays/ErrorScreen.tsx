import { Text, View } from 'react-native';

/** Stands in the place of a screen that the app definition lacks. */
export function ErrorScreen({ message }: { message: string }) {
  return (
    <View
      style={{ flex: 1, backgroundColor: '#ddd', alignItems: 'center', justifyContent: 'center' }}
    >
      <Text style={{ color: '#aaa', fontSize: 24 }}>{message}</Text>
    </View>
  );
}
