/** The state of the one entry that the page has in the browser's history besides its first. */
const CAUGHT = 'back-button';

/**
 * Asks the listener at each press of the browser's back button, which only goes back in its history. The
 * page keeps an entry of its own there for the press to use up, and returns to it each time. It tells
 * whether the listener went back; if not, the browser leaves the page.
 */
export function onBackButton(listener: () => boolean): () => void {
  const keepEntry = () => {
    if (history.state !== CAUGHT) history.pushState(CAUGHT, '');
  };
  const handlePress = ({ state }: PopStateEvent) => {
    if (state === CAUGHT) return;
    if (closeDialog() || listener()) history.forward();
    else history.back();
  };
  // Browsers pass over what a page has left in their history without a tap.
  window.addEventListener('click', keepEntry, true);
  window.addEventListener('popstate', handlePress);
  return () => {
    window.removeEventListener('click', keepEntry, true);
    window.removeEventListener('popstate', handlePress);
  };
}

/** A dialog closes first, as on a phone. Here it knows the press as that of the Escape key. */
function closeDialog(): boolean {
  if (!document.querySelector('[aria-modal="true"]')) return false;
  document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }));
  return true;
}
