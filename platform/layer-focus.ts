import type { RefObject } from 'react';
import type { View } from 'react-native';

/** Phones lead their screen readers to what has come on top by themselves. */
export function useLayerFocus(_layer: RefObject<View | null>, _isOnTop: boolean): void {}
