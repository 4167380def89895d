import type { TextStyle, ViewStyle } from 'react-native';
import { getShadowStyles } from '../../branding/styles';
import { borderStyles } from '../../constants';
import type { LayoutNode } from '../../types';

/** The colours and lines of one table. */
export interface TableTheme {
  tableContainer: ViewStyle & { borderWidth: number };
  header: ViewStyle;
  headerBackground: ViewStyle;
  headerText: TextStyle;
  row: ViewStyle;
  rowHover: ViewStyle;
  cellText: TextStyle;
}

const SHADOW = { enabled: false, color: 'rgba(0, 0, 0, 0.2)', x: 0, y: 2, size: 4 };

export function makeTheme({ attributes = {} }: LayoutNode): TableTheme {
  const {
    shadow = SHADOW,
    borderRadius = 10,
    borderStyle = borderStyles.SOLID,
    borderWidth = 1,
    borderColor = '#BDBDBD',
    backgroundColor = '#FFFFFF',
    tableRowFontColor = '#424242',
    tableRowLineColor = '#424242',
    tableColumnFontColor = '#000000',
    tableColumnBackgroundColor = '#EEEEEE',
    tableRowHoverBackgroundColor = '#F5F5F5',
  } = attributes;
  const hasBorder = borderStyle !== borderStyles.NONE;
  const innerRadius = Math.max(0, borderRadius - borderWidth);
  const line = { borderBottomColor: tableRowLineColor };
  return {
    tableContainer: {
      backgroundColor,
      borderRadius,
      borderColor,
      borderWidth: hasBorder ? borderWidth : 0,
      ...(hasBorder && { borderStyle }),
      ...getShadowStyles(shadow),
    },
    header: line,
    headerBackground: {
      borderTopLeftRadius: innerRadius,
      borderTopRightRadius: innerRadius,
      backgroundColor: tableColumnBackgroundColor,
    },
    headerText: { color: tableColumnFontColor },
    row: line,
    rowHover: { backgroundColor: tableRowHoverBackgroundColor },
    cellText: { color: tableRowFontColor },
  };
}
