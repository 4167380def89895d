import { initialWindowMetrics } from 'react-native-safe-area-context';
import { platformName } from './platform-name';

/** The edges that the system covers: fixed where it reports none of use, else its own. */
export async function queryLayoutGuides(): Promise<{ top: number; bottom: number }> {
  const insets = platformName() === 'ios' ? initialWindowMetrics?.insets : undefined;
  return insets ? { top: insets.top, bottom: insets.bottom } : { top: 20, bottom: 0 };
}

const STATUS_BAR_HEIGHT = 24;

/** Whether the status bar makes room for a notch, a dynamic island or a camera. */
export const hasNotch = () => (initialWindowMetrics?.insets.top ?? 0) > STATUS_BAR_HEIGHT;
