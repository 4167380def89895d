import { useMemo, useRef } from 'react';
import { useSelector } from 'react-redux';
import type { BaseProps, LayoutNode, RootState, Services } from '../../types';
import { isEqual } from '../../values/equal';
import { type ResolvedProps, solveBindings } from './resolve-props';

/** What an object showed when its screen was last on top; covered screens go on showing it. */
const lastResolutions = new Map<string, ResolvedProps>();

const NO_RECORDS: RootState['data'] = { collections: {}, pagination: {}, tables: {}, errors: {} };
const NOTHING: ResolvedProps = { componentProps: {}, bindingValues: {} };

/** The component's values as of now; the same object for as long as they are equal. */
export function useResolvedProps(props: BaseProps, services: Services): ResolvedProps {
  const { object, app, topScreen, listItemId, pushId = object.id } = props;

  const resolve = useMemo(() => {
    const extended: LayoutNode = {
      ...object,
      attributes: { ...object.attributes, listItemId },
    };
    const { getApp, getBinding, getBindingsList, getParams, getAssetURL } = services;
    const { getFileUploadsBaseURL, getImageUploadsBaseURL, getStore } = services;
    return (state: RootState) =>
      solveBindings(app, extended, {
        state,
        getApp,
        getBinding,
        getBindingsList,
        getParams,
        getAssetURL,
        getFileUploadsBaseURL,
        getImageUploadsBaseURL,
        getStore,
        listItemId,
      });
  }, [app, object, listItemId, services]);

  const hasFailed = useRef(false);
  return useSelector((state: RootState) => {
    try {
      if (topScreen) {
        const resolved = resolve(state);
        lastResolutions.set(pushId, resolved);
        return resolved;
      }
      return lastResolutions.get(pushId) ?? resolve({ ...state, data: NO_RECORDS });
    } catch (error) {
      // One object that cannot be resolved must not take the rest of the screen with it.
      if (!hasFailed.current) console.error('LibraryComponent Error:', error);
      hasFailed.current = true;
      return lastResolutions.get(pushId) ?? NOTHING;
    }
  }, isEqual);
}
