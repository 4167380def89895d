import { createContext, memo, type ReactNode, useContext, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { platformName } from '../../../platform/platform-name';
import { ServicesProvider } from '../../context/services';
import type { BindingSource, LayoutNode } from '../../types';
import { isEqual } from '../../values/equal';
import { isEmpty } from '../../values/maps';
import { ActionWrapper } from '../ActionWrapper/ActionWrapper';
import { useRowServices } from '../row-services';
import { CellRow } from './CellRow';
import type { TableRecord } from './columns';
import { TableCell } from './TableCell';
import type { TableTheme } from './theme';

export interface TableRowProps {
  datasource: BindingSource;
  data: TableRecord;
  theme: TableTheme;
  tableObject: LayoutNode;
  /** The first cell keeps its place, and shows above it. */
  isFirstHidden?: boolean;
  height?: number;
  onHeight?(id: string | number, height: number): void;
}

/** One record. A tap on it acts on that record. */
export const TableRow = memo(function TableRow(props: TableRowProps) {
  const { datasource, data, tableObject } = props;
  const services = useRowServices(tableObject, data.record, datasource);
  const content = <TableRowContent {...props} />;
  return (
    <ServicesProvider value={services}>
      {isEmpty(tableObject.actions) ? (
        content
      ) : (
        <ActionWrapper object={tableObject} hitSlop={0}>
          {content}
        </ActionWrapper>
      )}
    </ServicesProvider>
  );
}, isEqual);

function TableRowContent(props: TableRowProps) {
  const { data, theme, isFirstHidden = false, tableObject, height, onHeight } = props;
  const { isHovering, ...pointer } = useContextRowHovering(tableObject.id, data.id);
  return (
    <CellRow
      minHeight={55}
      style={[theme.row, isHovering && theme.rowHover]}
      height={height}
      onHeight={onHeight && ((noted) => onHeight(data.id, noted))}
      {...pointer}
    >
      {data.cells.map((cell, position) => {
        const isHidden = position === 0 && isFirstHidden;
        return (
          <View
            // biome-ignore lint/suspicious/noArrayIndexKey: a cell is its column, and two may show one field.
            key={position}
            style={[styles.cell, cell.style, isHidden && { opacity: 0 }]}
            aria-hidden={isHidden}
          >
            <TableCell cell={cell} theme={theme} />
          </View>
        );
      })}
    </CellRow>
  );
}

type Hovering = [row: string | null, set: (row: string | null) => void];

const TableContext = createContext<Hovering>([null, () => {}]);

/** Both halves of a row under the pointer are lit, one row at a time. */
export function TableContextProvider({ children }: { children: ReactNode }) {
  const [row, setRow] = useState<string | null>(null);
  const hovering = useMemo<Hovering>(() => [row, setRow], [row]);
  return <TableContext.Provider value={hovering}>{children}</TableContext.Provider>;
}

function useContextRowHovering(tableObjectId: string, rowId: string | number) {
  const [hoveringRow, setHoveringRow] = useContext(TableContext);
  if (platformName() !== 'web') return { isHovering: false };
  const row = `${tableObjectId}--${rowId}`;
  return {
    isHovering: hoveringRow === row,
    onPointerEnter: () => setHoveringRow(row),
    onPointerLeave: () => setHoveringRow(null),
  };
}

const styles = StyleSheet.create({
  cell: { alignItems: 'flex-start', padding: 10, paddingLeft: 20 },
});
