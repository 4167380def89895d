import { ActivityIndicator, View, type ViewProps } from 'react-native';
import type { HostProps } from '../../../runtime/types';
import { hasLoadingStates } from '../../parts/loading-states';

interface LoadingBoxProps extends Pick<ViewProps, 'onLayout'> {
  height?: number;
  getFlags?: HostProps['getFlags'];
}

/** Keeps the place of a list whose records have not arrived yet. */
export function LoadingBox({ height, getFlags, onLayout }: LoadingBoxProps) {
  return (
    <View onLayout={onLayout} style={{ height, justifyContent: 'center' }}>
      {hasLoadingStates(getFlags) && <ActivityIndicator color="#999999" aria-label="Loading" />}
    </View>
  );
}
