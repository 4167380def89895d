import { hasLink } from '../../actions';
import type { ActionGroup, BaseProps, RouteParams, Services } from '../../types';
import { solveBindings } from './resolve-props';

/** What a component needs that runs an action group by itself, without a tap. */
export interface UntappedGroup {
  /** The object on the screen: it stays the same when the component is drawn anew. */
  objectId: string;
  /** The group opens another screen. */
  hasLink: boolean;
  /** Runs the group, unless it has run since the screen was opened. */
  once(): Promise<unknown>;
  /** The component's properties by now: those of a covered screen stay as they were. */
  latestProps(): Record<string, unknown>;
}

/** Every open screen has a record of parameters of its own: it tells one opening from the next. */
const hasRun = new WeakMap<RouteParams, Set<string>>();

export function untappedGroup(
  group: ActionGroup,
  run: () => Promise<unknown>,
  {
    object,
    app,
    listItemId,
    pushId: objectId = object.id,
  }: Pick<BaseProps, 'object' | 'app' | 'listItemId' | 'pushId'>,
  services: Services,
): UntappedGroup {
  return {
    objectId,
    hasLink: hasLink(group),
    once: async () => {
      const params = services.getParams();
      const objects = hasRun.get(params) ?? new Set();
      if (objects.has(objectId)) return false;
      hasRun.set(params, objects.add(objectId));
      return run();
    },
    latestProps: () => {
      const state = services.getStore().getState();
      const attributes = { ...object.attributes, listItemId };
      const context = { ...services, state, listItemId };
      return solveBindings(app, { ...object, attributes }, context).componentProps;
    },
  };
}
