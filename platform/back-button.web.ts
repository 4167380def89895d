/** A browser has no such button: whoever drives the page fires this event in its place. */
const BACK_BUTTON_EVENT = 'hardwareBackPress';

export function onBackButton(listener: () => boolean): () => void {
  window.addEventListener(BACK_BUTTON_EVENT, listener);
  return () => window.removeEventListener(BACK_BUTTON_EVENT, listener);
}
