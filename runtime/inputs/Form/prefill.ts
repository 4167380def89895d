import { useEffect } from 'react';
import { dataTypes } from '../../constants';
import { useServices } from '../../context/services';
import { fillIn } from '../../store/form-inputs';
import type { AppObject, BaseProps, LayoutNode, StoredRecord } from '../../types';
import { isMap, toFlat } from '../../values/maps';
import { type FieldDefinition, getDefinition, getValueKey, isRelation } from './form-definition';

/** A record that has not arrived yet is known by its id alone. */
export const isLoaded = (record: unknown): record is StoredRecord =>
  isMap(record) && Object.keys(record).length > 1;

/**
 * Fills the fields with the record that the form changes, once. What people have entered stays, whether
 * the record comes late or is fetched anew.
 */
export function usePrefill({ object, bindingData, app }: BaseProps): void {
  const { getStore, getOpening } = useServices();
  useEffect(() => {
    if (!isLoaded(bindingData)) return;
    getStore().dispatch(fillIn(getOpening(), getFieldValues(object, bindingData, app)));
  }, [getStore, getOpening, object, bindingData, app]);
}

function getFieldValues(form: LayoutNode, record: StoredRecord, app: AppObject) {
  const { fields, collection } = getDefinition(form);
  const table = app.datasources[collection.datasourceId]?.tables?.[collection.tableId];
  const values = table?.type === 'api' ? toFlat(record) : record;
  return Object.fromEntries(
    fields
      .filter(({ type }) => type !== dataTypes.PASSWORD)
      .map((field) => [getValueKey(form, field), getFieldValue(field, values)]),
  );
}

/** The choices of a relation are known by their ids, whatever the record holds of the chosen one. */
function getFieldValue({ type, fieldId }: FieldDefinition, values: Record<string, unknown>) {
  const value = values[fieldId];
  return isRelation(type) && isMap(value) ? value.id : (value ?? null);
}
