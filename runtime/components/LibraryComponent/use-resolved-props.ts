import { useMemo } from 'react';
import { useStore } from 'react-redux';
import type { StateContext } from '../../bindings/context';
import type { BaseProps, RootState, Services } from '../../types';
import { useShown } from '../bound-value';
import { evaluateSafely } from '../evaluate-safely';
import { type ItemMemory, type ResolvedProps, solveBindings } from './resolve-props';

const NO_RECORDS: RootState['data'] = { collections: {}, pagination: {}, tables: {}, errors: {} };
const NOTHING: ResolvedProps = { componentProps: {} };

type DrawnObject = Pick<BaseProps, 'app' | 'object' | 'listItemId' | 'pushId'>;

/** The component's values as of now; the same object for as long as they are equal. */
export function useResolvedProps(
  { object, app, listItemId, pushId = object.id }: DrawnObject,
  services: Services,
): ResolvedProps {
  const { getState } = useStore<RootState>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: items hold what the services around them gave.
  const resolve = useMemo(() => {
    const memory: ItemMemory = new Map();
    return (context: StateContext) => resolveObject({ app, object, listItemId }, context, memory);
  }, [app, object, listItemId, services]);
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
  memory?: ItemMemory,
): ResolvedProps {
  const attributes = { ...object.attributes, listItemId };
  return solveBindings(app, { ...object, attributes }, context, memory);
}
