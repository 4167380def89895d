import { getFieldValue } from '../../bindings/sources';
import { bindingTypes } from '../../constants';
import type { Binding, LayoutNode, StoredRecord } from '../../types';

/** Stands for no choice; no record has such an id. */
export const PLACEHOLDER = '_placeholder';

export interface SelectOption {
  value: string | number;
  label: string;
}

/** The records to choose from: those of the select's own binding, or those that its form gave it. */
export function getOptions(
  { attributes = {}, dataBinding }: LayoutNode,
  records: unknown,
  bindingData: unknown,
): SelectOption[] {
  const { select, placeholder } = attributes;
  const options = Array.isArray(records)
    ? toOptions(records, select)
    : isListBinding(dataBinding) && Array.isArray(bindingData)
      ? toOptions(bindingData, dataBinding)
      : [];
  return placeholder ? [{ value: PLACEHOLDER, label: placeholder }, ...options] : options;
}

function toOptions(records: StoredRecord[], { options = {} }: Binding): SelectOption[] {
  const { labelField, valueField = 'id' } = options;
  if (!labelField) return [];
  return records.map((record) => ({
    value: record[valueField],
    label: String(getFieldValue(record, labelField) ?? ''),
  }));
}

export const isListBinding = (binding: LayoutNode['dataBinding']): binding is Binding =>
  (binding as Partial<Binding> | undefined)?.bindingType === bindingTypes.LIST;
