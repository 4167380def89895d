import { Pressable, StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import { iconLabel } from '../../parts/icon-labels';
import { useBusyAction } from '../../parts/loading-states';
import type { CornerIcon } from './horizontal-image-list-item';

/** An icon in a corner of a picture. One that is switched off leaves its place free. */
export function CornerButton({ icon, size }: { icon: CornerIcon; size: number }) {
  const { run } = useBusyAction(icon.action);
  if (!icon.isOn || !icon.icon) return <View style={[styles.box, { pointerEvents: 'none' }]} />;
  return (
    <Pressable
      role="button"
      aria-label={iconLabel(icon.icon)}
      onPress={run}
      hitSlop={10}
      style={styles.box}
    >
      <MaterialIcon name={icon.icon} size={size} color={icon.color} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center' },
});
