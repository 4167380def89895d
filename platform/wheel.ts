import type { RefObject } from 'react';
import type { View } from 'react-native';

export interface WheelTurn {
  /** Where in the view the pointer stands. */
  x: number;
  y: number;
  /** Below 0 when the wheel is turned away from the user. */
  turn: number;
}

/**
 * Calls the handler when the mouse wheel turns over a view. Where it returns true, the page does not
 * scroll. Phones have no wheel.
 */
export function useWheel(_view: RefObject<View | null>, _onTurn: (wheel: WheelTurn) => boolean) {}
