import { bindingTypes, objectTypes } from '../runtime/constants';
import type { Attributes, Binding } from '../runtime/types';
import type { ObjectSource } from './define';
import { type ObjectSettings, object } from './objects';
import type { Chain } from './sources';
import { bound } from './values';

interface TableColumn {
  label: string;
  /** The field of the table's records, or the relation that leads to what is shown. */
  fieldId: string;
  value: Chain;
  /** How the value reads, beside the formats of other bindings. */
  format?: Attributes;
  isWide?: boolean;
}

interface TableSettings extends ObjectSettings {
  id: string;
  records: Chain;
  columns: TableColumn[];
  pageSize?: number;
  /** The first column stays in place while the others are scrolled. */
  isFirstFrozen?: boolean;
}

/** Records as rows, a page at a time. A tap on a row acts on its record. */
export const table = ({
  records,
  columns,
  isFirstFrozen = false,
  ...settings
}: TableSettings & Attributes): ObjectSource => ({
  ...object(objectTypes.TABLE, {
    ...settings,
    fields: columns.map(({ label, fieldId, value, format, isWide }, position) => ({
      label,
      fieldId,
      binding: {
        ...bound(value),
        format: {
          ...format,
          columnWidth: isWide ? 'wide' : 'standard',
          ...(position === 0 && { shouldFreezeFirstColumn: isFirstFrozen }),
        },
      } as Binding,
    })),
  }),
  dataBinding: { ...bound(records), bindingType: bindingTypes.LIST },
});
