import { useMemo } from 'react';
import { executeAction, tapOn } from '../../actions';
import { getData } from '../../client/file-content';
import { uploadFile } from '../../client/uploads';
import { tellFailedUpload } from '../../messages/failed-upload';
import { getItemById } from '../../store/data';
import { changeValue } from '../../store/form-inputs';
import type { ActionRecord, BaseProps, RootState, Services, UploadRecord } from '../../types';
import { messageOf } from '../../values/errors';
import { deepGet } from '../../values/maps';
import type { ItemTarget, Writers } from './component-attributes';
import { autosaveAction, uploadAction } from './input-writers';
import { formValueKey, type Slot } from './manifest';
import type { ResolvedItem } from './resolve-props';
import { untappedGroup } from './untapped-group';

interface PickedFile {
  uri?: string;
  data?: string;
  filename: string;
  [key: string]: unknown;
}

/**
 * The functions with which a component acts: each resolves to whether what it started ran to its end.
 */
export function useWriters(
  { object, app, listItemId, pushId }: BaseProps,
  services: Services,
): Writers {
  return useMemo(() => {
    const { dispatch, getState } = services.getStore();
    const opening = services.getOpening();

    /** Runs one write of the component's own, then lets the screen fetch what has changed. */
    const write = async (action: ActionRecord) => {
      const hasRun = await executeAction({ actions: [action] }, tapOn(object.id, services));
      services.setDirty();
      return hasRun;
    };

    const upload = async ({ filename, data, uri }: PickedFile) => {
      const content = await getData(filename, data, uri);
      const { value } = await dispatch(
        uploadFile(
          services.getBaseURL(),
          { openingId: opening.id, objectId: object.id },
          content.filename,
          content.data ?? '',
        ),
      );
      return { fileName: content.filename, ...(value.request.data as UploadRecord) };
    };

    const handleAction: Writers['handleAction'] = (reference, item) => {
      const group = reference && object.actions?.[reference.actionId];
      if (!group) return async () => true;

      const run = async (...args: unknown[]) => {
        const context = {
          ...services,
          ...(item && itemServices(item, services, getState())),
          getActionArguments: (index: number) => args[index],
        };
        const hasRun = await executeAction(group, tapOn(object.id, context));
        services.setDirty();
        return hasRun;
      };
      if (item) return run;
      const place = { object, app, listItemId, pushId };
      return Object.assign(run, untappedGroup(group, run, place, services));
    };

    const handleAutosaveChange = (slot: Slot, target?: ItemTarget) => async (value: unknown) => {
      if (!deepGet(object.attributes, slot.path)) return false;
      const action = autosaveAction(object, slot, value, target);
      if (action) return write(action);
      console.warn('ERROR: Could not update autosave value');
      return false;
    };

    const handleFileUpload = (slot: Slot, target?: ItemTarget) => async (file: unknown) => {
      if (!deepGet(object.attributes, slot.path)) return false;
      try {
        const { url, fileName, size } = await upload(file as PickedFile);
        const action = uploadAction(object, slot, { url, fileName, size }, target);
        if (action) return write(action);
        console.warn('ERROR: Could not update file');
      } catch (error) {
        tellFailedUpload(slot.property.type);
        console.error('ERROR UPLOADING FILE:', messageOf(error));
      }
      return false;
    };

    return {
      handleAction,
      setAutoSaveOnChange: (slot, target) =>
        isUpload(slot.property.type)
          ? handleFileUpload(slot, target)
          : handleAutosaveChange(slot, target),
      handleFormValueChange: (slot) => async (value) => {
        const { type } = slot.property;
        const key = formValueKey(object.id, slot);
        if (!isUpload(type)) {
          dispatch(changeValue(opening, key, value));
          return true;
        }
        try {
          const file = value as PickedFile;
          const { url, size } = await upload(file);
          dispatch(changeValue(opening, key, { ...file, uri: url, key: url, size }));
          return true;
        } catch (error) {
          tellFailedUpload(type);
          console.warn('error uploading file: ', messageOf(error));
          return false;
        }
      },
    };
  }, [object, app, listItemId, pushId, services]);
}

/** What an item's actions see around them: the record that was tapped, whatever the list holds by now. */
function itemServices(
  { id: itemId, _meta }: ResolvedItem,
  { getBinding, getBindings }: Services,
  state: RootState,
): Pick<Services, 'getBinding' | 'getBindings'> {
  const { datasourceId, tableId, collectionId, record, listId } = _meta;
  const stored = getItemById(state, tableId, itemId) ?? record;
  return {
    getBinding: (id) => (id !== undefined && id === listId ? stored : getBinding(id)),
    getBindings: () => ({
      ...getBindings(),
      [`${datasourceId}.${tableId || collectionId}`]: itemId,
    }),
  };
}

const isUpload = (type: string) => type === 'file' || type === 'image';
