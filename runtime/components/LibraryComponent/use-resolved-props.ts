import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { perOpening } from '../../context/per-opening';
import type { BaseProps, RootState, Services } from '../../types';
import { isEqual } from '../../values/equal';
import { evaluateSafely } from '../evaluate-safely';
import { type ResolvedProps, solveBindings } from './resolve-props';

/** What each object showed when its screen was last on top; covered screens go on showing it. */
const lastResolutions = perOpening(() => new Map<string, ResolvedProps>());

const NO_RECORDS: RootState['data'] = { collections: {}, pagination: {}, tables: {}, errors: {} };
const NOTHING: ResolvedProps = { componentProps: {}, bindingValues: {} };

type DrawnObject = Pick<BaseProps, 'app' | 'object' | 'listItemId' | 'pushId'>;

/** The component's values as of now; the same object for as long as they are equal. */
export function useResolvedProps(
  { object, app, topScreen, listItemId, pushId = object.id }: DrawnObject & { topScreen?: boolean },
  services: Services,
): ResolvedProps {
  const select = useMemo(() => {
    const shown = lastResolutions(services);
    const resolve = (state: RootState) =>
      evaluateSafely(() => resolveObject({ app, object, listItemId }, services, state));
    return (state: RootState) => {
      const resolved = topScreen && resolve(state);
      if (resolved) shown.set(pushId, resolved);
      return shown.get(pushId) ?? resolve({ ...state, data: NO_RECORDS }) ?? NOTHING;
    };
  }, [app, object, topScreen, listItemId, pushId, services]);
  return useSelector(select, isEqual);
}

export function resolveObject(
  { app, object, listItemId }: DrawnObject,
  services: Services,
  state: RootState,
): ResolvedProps {
  const attributes = { ...object.attributes, listItemId };
  return solveBindings(app, { ...object, attributes }, { ...services, state, listItemId });
}
