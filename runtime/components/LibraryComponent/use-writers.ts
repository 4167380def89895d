import { useMemo, useRef } from 'react';
import { alert } from '../../../platform/alert';
import { dismissKeyboard } from '../../../platform/keyboard';
import { executeAction, hasLink } from '../../actions';
import { getData } from '../../client/file-content';
import { uploadFile } from '../../client/uploads';
import { getItemById } from '../../store/data';
import { changeValue } from '../../store/form-inputs';
import type {
  ActionContext,
  ActionRecord,
  PropDeclaration,
  Services,
  UploadRecord,
} from '../../types';
import type { BaseProps } from '../../types/rendering';
import {
  errorUploadingFileMessages,
  errorUploadingImageMessages,
  getLocalizedText,
} from '../messages';
import type { ItemTarget, Writers } from './component-attributes';
import { autosaveAction, boundAttribute, uploadAction } from './input-writers';
import { formValueKey } from './manifest';
import type { ResolvedProps } from './resolve-props';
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
  { bindingValues }: ResolvedProps,
): Writers {
  // An item's handler finds the record of its own drawing, whatever has been fetched since.
  const lists = useRef(bindingValues);
  lists.current = bindingValues;

  return useMemo(() => {
    const { dispatch, getState } = services.getStore();

    /** Runs one write of the component's own, then lets the screen fetch what has changed. */
    const write = async (action: ActionRecord) => {
      const hasRun = await executeAction({ actions: [action] }, { ...services, dispatch });
      services.setDirty();
      return hasRun;
    };

    const upload = async ({ filename, data, uri }: PickedFile) => {
      const content = await getData(filename, data, uri);
      const { value } = await dispatch(
        uploadFile(services.getBaseURL(), object.id, content.filename, content.data ?? ''),
      );
      return { fileName: content.filename, ...(value.request.data as UploadRecord) };
    };

    const handleAction: Writers['handleAction'] = (reference, item, position = 0) => {
      const listIds = item
        ? Object.keys(lists.current).filter(
            (id) => lists.current[id][position]?._meta === item._meta,
          )
        : [];
      const group = reference && object.actions?.[reference.actionId];
      const run = async (...args: unknown[]) => {
        if (!group) return false;

        const state = getState();
        const context: ActionContext = {
          ...services,
          dispatch,
          getActionArguments: (index) => args[index],
        };
        if (item) {
          const { datasourceId, tableId, collectionId } = item._meta;
          const record = getItemById(state, tableId, item.id) ?? item._meta.record;
          context.getBinding = (id) =>
            id !== undefined && listIds.includes(id) ? record : services.getBinding(id);
          context.getBindings = () => ({
            ...services.getBindings(),
            [`${datasourceId}.${tableId || collectionId}`]: item.id,
          });
        }
        const hasRun = await executeAction(group, context);
        if (hasLink(group)) dismissKeyboard();
        services.setDirty();
        return hasRun;
      };
      if (!group || item) return run;
      const place = { object, app, listItemId, pushId };
      return Object.assign(run, untappedGroup(group, run, place, services));
    };

    const handleAutosaveChange =
      (property: PropDeclaration, child?: string, target?: ItemTarget) =>
      async (value: unknown) => {
        if (!boundAttribute(object, property, child)) return false;
        const action = autosaveAction(object, property, child, value, target);
        if (action) return write(action);
        console.warn('ERROR: Could not update autosave value');
        return false;
      };

    const handleFileUpload =
      (property: PropDeclaration, child?: string, target?: ItemTarget) => async (file: unknown) => {
        if (!boundAttribute(object, property, child)) return false;
        try {
          const { url, fileName, size } = await upload(file as PickedFile);
          const action = uploadAction(object, property, child, { url, fileName, size }, target);
          if (action) return write(action);
          console.warn('ERROR: Could not update file');
        } catch (error) {
          reportFailedUpload(property.type);
          console.error('ERROR UPLOADING FILE:', messageOf(error));
        }
        return false;
      };

    return {
      handleAction,
      setAutoSaveOnChange: (property, child, target) =>
        isUpload(property.type)
          ? handleFileUpload(property, child, target)
          : handleAutosaveChange(property, child, target),
      handleFormValueChange: (name, child, type) => async (value) => {
        const key = formValueKey(object.id, name, child);
        if (!isUpload(type)) return dispatch(changeValue(key, value));
        try {
          const file = value as PickedFile;
          const { url, size } = await upload(file);
          return dispatch(changeValue(key, { ...file, uri: url, key: url, size }));
        } catch (error) {
          reportFailedUpload(type);
          console.warn('error uploading file: ', messageOf(error));
          return false;
        }
      },
    };
  }, [object, app, listItemId, pushId, services]);
}

const isUpload = (type: string) => type === 'file' || type === 'image';

const messageOf = (error: unknown) => (error instanceof Error ? error.message : String(error));

function reportFailedUpload(type: string): void {
  const { title, body } = getLocalizedText(
    type === 'file' ? errorUploadingFileMessages : errorUploadingImageMessages,
  );
  alert(title, body);
}
