import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';

interface CellRowProps extends Omit<ViewProps, 'onLayout'> {
  minHeight: number;
  /** Two rows side by side are told the same: a browser reports rounded heights, and they would drift apart. */
  height?: number;
  onHeight?(height: number): void;
  children: ReactNode;
}

/** Cells beside each other, above a line. */
export function CellRow({ minHeight, height, onHeight, style, children, ...row }: CellRowProps) {
  return (
    <View style={[styles.row, style, { height }]} {...row}>
      <View
        style={[styles.cells, { minHeight: minHeight - LINE }]}
        onLayout={onHeight && (({ nativeEvent }) => onHeight(nativeEvent.layout.height + LINE))}
      >
        {children}
      </View>
    </View>
  );
}

/** In points. */
const LINE = 1;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: LINE },
  cells: { flex: 1, flexDirection: 'row', alignItems: 'center' },
});
