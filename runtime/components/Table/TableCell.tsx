import { memo } from 'react';
import { StyleSheet, Text, type TextStyle } from 'react-native';
import { applyImgixParameters } from '../../../platform/image-cdn';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import { Picture } from '../../../platform/Picture';
import { formatValue } from '../../bindings/formats';
import { dataTypes, imageRatios } from '../../constants';
import { useServices } from '../../context/services';
import { isEqual } from '../../values/equal';
import { uploadAddress } from '../../values/uploads';
import { evaluateSafely } from '../evaluate-safely';
import { type Cell, formatLocation, getImageSize } from './columns';
import type { TableTheme } from './theme';

interface CellProps {
  cell: Cell;
  theme: TableTheme;
}

/** One value, in the way of its type. A type that no table can show leaves its cell empty. */
export const TableCell = memo(function TableCell(props: CellProps) {
  const { cell, theme } = props;
  if (cell.type === dataTypes.IMAGE) return <ImageCell {...props} />;
  if (cell.type === dataTypes.BOOLEAN) return <BooleanCell {...props} />;
  const text = evaluateSafely(() => getText(cell));
  if (text === undefined || text === null) return null;
  return (
    <Text style={[styles.text, theme.cellText]} {...getLineLimit(cell)}>
      {String(text)}
    </Text>
  );
}, isEqual);

function getText(cell: Cell): unknown {
  const { type, value } = cell;
  switch (type) {
    case dataTypes.TEXT:
      return value;
    case dataTypes.NUMBER:
    case dataTypes.DATE:
    case dataTypes.DATE_ONLY:
      return getFormatted(cell);
    case dataTypes.LOCATION:
      return formatLocation(cell);
    case dataTypes.FILE:
      return value?.filename;
    default:
      throw new Error(`Attempted to render table cell of unsupported type: ${type}`);
  }
}

const LINES: Record<string, number | undefined> = { singleLine: 1, multiLine: 2 };

/** Only texts are cut; a column without a word about it has single lines. */
function getLineLimit({ type, binding }: Cell) {
  if (type !== dataTypes.TEXT) return {};
  const numberOfLines = LINES[binding.format?.textLength ?? 'singleLine'];
  return { numberOfLines, ellipsizeMode: 'tail' } as const;
}

const getFormatted = ({ value, binding }: Cell) =>
  binding.format && value !== '' && value !== undefined && value !== null
    ? formatValue(binding, value, binding.format)
    : value;

function ImageCell({ cell: { value, binding } }: CellProps) {
  const { getImageUploadsBaseURL } = useServices();
  const ratio = binding.format?.imageRatio;
  if (!value || !ratio) return null;
  const size = getImageSize(value, ratio);
  const uri = uploadAddress(getImageUploadsBaseURL(), value.url);
  return (
    <Picture
      source={applyImgixParameters({ uri }, size)}
      resizeMode="cover"
      style={{ ...size, borderRadius: ratio === imageRatios.CIRCLE ? 999 : 4 }}
    />
  );
}

/** Only true itself is a yes: a text that says so is a text. */
const BooleanCell = ({ cell, theme }: CellProps) =>
  cell.value === true ? (
    <MaterialIcon name="check" size={24} color={theme.cellText.color as string} />
  ) : null;

const styles = StyleSheet.create({
  text: {
    // Browsers would make room for the longest word, over the next column.
    maxWidth: '100%',
    textAlign: 'left',
    fontSize: 13,
    fontWeight: '500',
    lineHeight: 15.25,
  } as TextStyle,
});
