/*
 * Wraps an action group that starts without a tap, so that it runs once for each object in an
 * opening.
 */
import { hasLink } from '../../actions';
import { perOpening } from '../../context/per-opening';
import type { ActionGroup, BaseProps, RunAction, Services, UntappedGroup } from '../../types';
import { resolveObject } from './use-resolved-props';

const hasRun = perOpening(() => new Set<string>());

export function untappedGroup(
  group: ActionGroup,
  run: RunAction,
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
      // Noted before run starts: a second call during the first gets false, and a failed run is
      // not repeated.
      objects.add(objectId);
      return run();
    },
    latestProps: () =>
      resolveObject(place, { ...services, state: services.getStore().getState() }).componentProps,
  };
}
