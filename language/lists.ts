import { bindingTypes, listTypes, objectTypes } from '../runtime/constants';
import type { ObjectSource } from './define';
import { type ObjectSettings, object } from './objects';
import type { Chain } from './sources';
import { bound } from './values';

interface ListSettings extends ObjectSettings {
  /** The name by which a row reads its record: `rowOf(TABLES.dishes, 'dishes')`. */
  id: string;
  records: Chain;
  /** Fetched page by page, as somebody scrolls. */
  isPaged?: boolean;
  /** Below each row, and between the columns of a masonry. */
  rowMargin?: number;
}

interface GridSettings extends ListSettings {
  columns: number;
  /** Each column stacks its rows by itself, as high as they are. */
  isMasonry?: boolean;
}

const rows = (
  { records, isPaged, ...settings }: ListSettings & { listType?: string },
  row: ObjectSource,
): ObjectSource => ({
  ...object(objectTypes.LIST, settings, [row]),
  dataBinding: { ...bound(records, { paginate: isPaged }), bindingType: bindingTypes.LIST },
});

/** One row for each record, drawn from a template of the screen's own. A tap acts on its record. */
export const list = (settings: ListSettings, row: ObjectSource): ObjectSource =>
  rows(settings, row);

/** The same in columns. */
export const grid = (
  { columns, isMasonry = false, ...settings }: GridSettings,
  cell: ObjectSource,
): ObjectSource =>
  rows(
    { ...settings, ...{ listType: listTypes.GRID, columnCount: columns, masonry: isMasonry } },
    cell,
  );
