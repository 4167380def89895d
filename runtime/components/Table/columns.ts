import { type DataType, imageRatios, sourceTypes } from '../../constants';
import type { Binding, BindingSource, Format, LayoutNode, StoredRecord } from '../../types';
import { deepGet, isMap } from '../../values/maps';

export interface TableFormat extends Format {
  columnWidth?: 'wide' | 'standard';
  textLength?: 'singleLine' | 'multiLine' | 'noMax';
  /** The part of a location that is shown, such as "fullAddress" or "coordinates.latitude". */
  locationFormat?: string;
  imageRatio?: string;
  /** Of the first column: it stays in place while the others are scrolled. */
  shouldFreezeFirstColumn?: boolean;
}

/** One column, as the definition has it. */
export interface TableField {
  fieldId: string;
  label: string;
  binding: Omit<Binding, 'format'> & { format?: TableFormat };
}

/** Columns grow only to fill the width that there is. */
interface ColumnStyle {
  flex: number;
  minWidth: number;
}

export interface Column {
  label: string;
  style: ColumnStyle;
}

export interface Cell {
  fieldId: string;
  /** Picks how the value is drawn. */
  type?: DataType;
  // biome-ignore lint/suspicious/noExplicitAny: as varied as the data model.
  value: any;
  binding: TableField['binding'];
  style: ColumnStyle;
}

export interface TableRecord {
  id: string | number;
  cells: Cell[];
  record: StoredRecord;
}

export const getFields = ({ attributes }: LayoutNode): TableField[] =>
  Array.isArray(attributes?.fields) ? attributes.fields : [];

/** A table as columns and rows. */
export function getBindingData(
  fields: TableField[],
  records: StoredRecord[],
): { columns: Column[]; data: TableRecord[] } {
  if (fields.length === 0) return { columns: [], data: [] };
  return {
    columns: fields.map(({ label, binding }) => ({ label, style: getColumnStyle(binding) })),
    data: records.map((record) => ({
      id: record.id,
      record,
      cells: fields.map(({ fieldId, binding }) => ({
        fieldId,
        type: (binding.source as BindingSource | undefined)?.dataType,
        value: getCellValue(record, fieldId, binding.source as BindingSource | undefined),
        binding,
        style: getColumnStyle(binding),
      })),
    })),
  };
}

function getCellValue(record: StoredRecord, fieldId: string, source?: BindingSource): unknown {
  const related = record[`${fieldId}_value`];
  const count = record[`${fieldId}_count`];
  const plain = record[fieldId];
  if (source?.type === sourceTypes.COUNT) {
    if (typeof count === 'number') return count;
    return Array.isArray(related) ? related.length : plain;
  }
  if (typeof related !== 'object' || !source?.fieldId) return plain;
  return (isMap(related) ? related[source.fieldId] : undefined) ?? '';
}

const getColumnStyle = (binding?: TableField['binding']): ColumnStyle =>
  binding?.format?.columnWidth === 'wide' ? { flex: 2, minWidth: 180 } : { flex: 1, minWidth: 90 };

export const getTableWidth = (columns: Column[]): number =>
  columns.reduce((sum, { style }) => sum + style.minWidth, 0);

export const getShouldFreezeFirstColumn = (table: LayoutNode): boolean =>
  Boolean(getFields(table)[0]?.binding?.format?.shouldFreezeFirstColumn);

export function formatLocation({ value, binding }: Pick<Cell, 'value' | 'binding'>): string {
  const path = binding.format?.locationFormat;
  if (!value || typeof path !== 'string' || !path) return '';
  return String(deepGet(value, path.split('.')) ?? '');
}

const SHORT = 34;
const LONG = 51;

const imageSizes: Record<string, [width: number, height: number]> = {
  [imageRatios.CIRCLE]: [SHORT, SHORT],
  [imageRatios.SQUARE]: [SHORT, SHORT],
  [imageRatios.PORTRAIT]: [SHORT, LONG],
  [imageRatios.LANDSCAPE]: [LONG, SHORT],
};

export function getImageSize(
  image: { width?: number; height?: number },
  ratio: string,
): { width: number; height: number } {
  const [width, height] = imageSizes[ratio] ?? [image.width ?? SHORT, image.height ?? SHORT];
  return { width, height };
}
