import { type Link, linkRecords, unlinkRecords, type WriteServices } from '../client/writes';
import type { BindingSource } from '../types';
import { type Handler, isId, readValue } from './run';

const changeWith =
  (
    change: (services: WriteServices, link: Link) => Promise<void>,
  ): Handler<'createAssociation' | 'deleteAssociation'> =>
  async ({ options, values, context }) => {
    const { fieldId } = options;
    const object1 = options.object1 as BindingSource | undefined;
    const object2 = options.object2 as BindingSource | undefined;
    if (!object1 || !object2 || !fieldId || !values.object1 || !values.object2) return 'skipped';
    const { datasourceId = '' } = object1;
    if (datasourceId !== object2.datasourceId) return 'skipped';

    const object1Id = readValue(values, 'object1') || options.objectId;
    const object2Id = readValue(values, 'object2');
    if (!isId(object1Id) || !isId(object2Id)) return 'skipped';
    await change(context, {
      record: { datasourceId, tableId: object1.tableId ?? '', id: object1Id },
      fieldId,
      other: { datasourceId, tableId: object2.tableId ?? '', id: object2Id },
    });
    return 'done';
  };

export const createAssociation = changeWith(linkRecords);
export const deleteAssociation = changeWith(unlinkRecords);
