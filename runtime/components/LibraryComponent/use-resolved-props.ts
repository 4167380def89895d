import { useMemo } from 'react';
import { useStore } from 'react-redux';
import type { StateContext } from '../../bindings/context';
import type { BaseProps, RootState, Services } from '../../types';
import { useShown } from '../bound-value';
import { evaluateSafely } from '../evaluate-safely';
import { type ResolvedProps, solveBindings } from './resolve-props';

const NO_RECORDS: RootState['data'] = { collections: {}, pagination: {}, tables: {}, errors: {} };
const NOTHING: ResolvedProps = { componentProps: {}, bindingValues: {} };

type DrawnObject = Pick<BaseProps, 'app' | 'object' | 'listItemId' | 'pushId'>;

/** The component's values as of now; the same object for as long as they are equal. */
export function useResolvedProps(
  { object, app, listItemId, pushId = object.id }: DrawnObject,
  services: Services,
): ResolvedProps {
  const { getState } = useStore<RootState>();
  const resolve = useMemo(
    () => (context: StateContext) => resolveObject({ app, object, listItemId }, context),
    [app, object, listItemId],
  );
  const resolved = useShown(pushId, resolve, listItemId);
  // A screen that was never on top, or whose values cannot be had, shows what is not bound.
  const isMissing = resolved === undefined;
  const unbound = useMemo(() => {
    const state = { ...getState(), data: NO_RECORDS };
    return isMissing ? evaluateSafely(() => resolve({ ...services, state })) : undefined;
  }, [isMissing, resolve, services, getState]);
  return resolved ?? unbound ?? NOTHING;
}

export function resolveObject(
  { app, object, listItemId }: DrawnObject,
  context: StateContext,
): ResolvedProps {
  const attributes = { ...object.attributes, listItemId };
  return solveBindings(app, { ...object, attributes }, context);
}
