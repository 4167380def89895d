import { createAssociation, deleteAssociation } from '../client/records';
import type { BindingSource } from '../types';
import { type Handler, isId, readValue, skipped } from './run';

const changeWith =
  (change: typeof createAssociation | typeof deleteAssociation): Handler =>
  async ({ options, values, context, dispatch }) => {
    const { fieldId } = options;
    const object1 = options.object1 as BindingSource | undefined;
    const object2 = options.object2 as BindingSource | undefined;
    if (!object1 || !object2 || !fieldId || !values.object1 || !values.object2) return skipped;
    if (object1.datasourceId !== object2.datasourceId) return skipped;

    const object1Id = readValue(values, 'object1') || options.objectId;
    const object2Id = readValue(values, 'object2');
    if (!isId(object1Id) || !isId(object2Id)) return skipped;
    await dispatch(
      change({
        baseURL: context.getBaseURL(),
        datasourceId: object1.datasourceId ?? '',
        table1Id: object1.tableId ?? '',
        object1Id,
        table2Id: object2.tableId ?? '',
        object2Id,
        fieldId: fieldId as string,
      }),
    );
    return undefined;
  };

export const linkRecords = changeWith(createAssociation);
export const unlinkRecords = changeWith(deleteAssociation);
