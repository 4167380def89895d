import { Keyboard, TextInput } from 'react-native';

export function dismissKeyboard(): void {
  Keyboard.dismiss();
}

/**
 * Returns what closes the keyboard later, for something that it would cover. Whoever has gone on to another
 * field by then goes on typing there, and browsers, where a field would lose its focus, do nothing.
 */
export function getKeyboardCloser(): () => void {
  const getField = () => TextInput.State.currentlyFocusedInput?.();
  const field = getField();
  return () => {
    if (field && field === getField()) dismissKeyboard();
  };
}

/** Calls the listener each time the on-screen keyboard has come up, until the returned function runs. */
export function onKeyboardShown(listener: () => void): () => void {
  const subscription = Keyboard.addListener('keyboardDidShow', listener);
  return () => subscription?.remove();
}
