import type { ReactNode } from 'react';
import { View } from 'react-native';
import { verticalGradient } from '../../../platform/gradient';

const DARKENING = verticalGradient(['#FFFFFF00', 'rgba(0,0,0,.8)']);

/** Darkens a picture towards its lower edge, so that white text reads on it. */
export function Gradient({ children }: { children?: ReactNode }) {
  return <View style={DARKENING}>{children}</View>;
}
