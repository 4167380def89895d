import { Pressable, StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../../platform/MaterialIcon';

interface PaginationControlsProps {
  currentPage: number;
  goToPreviousPage(): void;
  goToNextPage(): void;
  nextDisabled?: boolean;
}

export function PaginationControls(props: PaginationControlsProps) {
  const { currentPage, goToPreviousPage, goToNextPage, nextDisabled = false } = props;
  return (
    <View style={styles.controls}>
      <Arrow
        icon="chevron-left"
        label="Previous page"
        isDisabled={currentPage === 0}
        onPress={goToPreviousPage}
      />
      <Arrow
        icon="chevron-right"
        label="Next page"
        isDisabled={nextDisabled}
        onPress={goToNextPage}
      />
    </View>
  );
}

function Arrow({
  icon,
  label,
  isDisabled,
  onPress,
}: {
  icon: string;
  label: string;
  isDisabled: boolean;
  onPress(): void;
}) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      disabled={isDisabled}
      hitSlop={12}
      onPress={onPress}
      style={[styles.arrow, isDisabled && styles.disabled]}
    >
      <MaterialIcon name={icon} size={20} color="#424242" />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  controls: {
    flexDirection: 'row',
    alignItems: 'center',
    marginLeft: 'auto',
    marginVertical: 8,
    marginRight: 16,
  },
  arrow: { marginLeft: 8 },
  disabled: { opacity: 0.2 },
});
