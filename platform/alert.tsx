import { Alert } from 'react-native';
import { platformName } from './platform-name';

export interface AlertButton {
  text: string;
  onPress?(): void;
  style?: 'default' | 'cancel' | 'destructive';
}

const CANCEL: AlertButton = { text: 'Cancel', style: 'cancel' };

/** Tells something that must be read. Without buttons it has an "OK"; a tap outside closes it too. */
export function alert(title: string, message?: string, buttons?: AlertButton[]): void {
  Alert.alert(title, message, buttons && withWayOut(buttons), { cancelable: true });
}

/** On iOS a tap outside does nothing, and whoever is to choose would have to. */
function withWayOut(buttons: AlertButton[]): AlertButton[] {
  const isChoice = buttons.length > 1 && !buttons.some(({ style }) => style === 'cancel');
  return isChoice && platformName() === 'ios' ? [...buttons, CANCEL] : buttons;
}

/** The system draws its alerts itself. */
export const AlertHost = () => null;
