import { hasLink } from '../../actions';
import { perOpening } from '../../context/per-opening';
import type { ActionGroup, BaseProps, Services } from '../../types';
import { resolveObject } from './use-resolved-props';

/** What a component needs that runs an action group by itself, without a tap. */
interface UntappedGroup {
  /** The object on the screen: it stays the same when the component is drawn anew. */
  objectId: string;
  /** The group opens another screen. */
  hasLink: boolean;
  /** Runs the group, unless it has run since the screen was opened. */
  once(): Promise<unknown>;
  /** The component's properties by now: those of a covered screen stay as they were. */
  latestProps(): Record<string, unknown>;
}

const hasRun = perOpening(() => new Set<string>());

export function untappedGroup(
  group: ActionGroup,
  run: () => Promise<unknown>,
  place: Pick<BaseProps, 'object' | 'app' | 'listItemId' | 'pushId'>,
  services: Services,
): UntappedGroup {
  const { pushId: objectId = place.object.id } = place;
  return {
    objectId,
    hasLink: hasLink(group),
    once: async () => {
      const objects = hasRun(services);
      if (objects.has(objectId)) return false;
      objects.add(objectId);
      return run();
    },
    latestProps: () =>
      resolveObject(place, { ...services, state: services.getStore().getState() }).componentProps,
  };
}
