import { Alert } from 'react-native';

export interface AlertButton {
  text: string;
  onPress?(): void;
  style?: 'default' | 'cancel' | 'destructive';
}

/** Tells something that must be read. Without buttons it has an "OK"; a tap outside closes it too. */
export function alert(title: string, message?: string, buttons?: AlertButton[]): void {
  Alert.alert(title, message, buttons, { cancelable: true });
}

/** The system draws its alerts itself. */
export const AlertHost = () => null;
