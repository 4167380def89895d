import { getInputDependencies } from '../bindings/inputs';
import { objectTypes } from '../constants';
import { hasSlept } from '../store/clock';
import { getInputsOf } from '../store/form-inputs';
import type { Dependency, ScreenDefinition, ScreenObject, Services } from '../types';

/** Whether what a request brings is for that object. */
export function isDependencyForObject(
  objectId: string,
  { bindingId }: Pick<Dependency, 'bindingId'>,
): boolean {
  return bindingId.includes(objectId);
}

type Entry = Pick<Dependency, 'bindingId' | 'isExternalCollection'>;

/** A table fetches its own pages; the screen fetches everything else. */
export const isScreenManagedDependency = (screen: ScreenDefinition, entry: Entry): boolean =>
  forScreen(screen, entry).bindingId.length > 0;

/** The lists of tables stay out of the screen's answers: they fill page by page. */
export function forScreen<E extends Entry>({ objects }: ScreenDefinition, entry: E): E {
  if (entry.isExternalCollection) return entry;
  const isTable = (id: string) =>
    someObject(objects, (object) => object.type === objectTypes.TABLE && object.id === id);
  const bindingId = entry.bindingId.filter((id) => !isTable(id));
  return bindingId.length === entry.bindingId.length ? entry : { ...entry, bindingId };
}

function someObject(
  objects: ScreenObject[] = [],
  test: (object: ScreenObject) => boolean,
): boolean {
  return objects.some((object) => test(object) || someObject(object.children, test));
}

/**
 * Calls the listener each time that the screen needs other data than it has fetched: an input on which
 * they depend has changed, or the device has slept while the market went on.
 */
export function onOutdated(
  { getStore, getOpening }: Pick<Services, 'getStore' | 'getOpening'>,
  getScreen: () => ScreenDefinition | undefined,
  listener: () => void,
): () => void {
  const store = getStore();
  const read = () => ({
    inputs: getInputsOf(store.getState(), getOpening()).values,
    clock: store.getState().clock,
  });
  let now = read();
  return store.subscribe(() => {
    const before = now;
    now = read();
    const isOutdated =
      hasSlept(before.clock, now.clock) ||
      (now.inputs !== before.inputs && getInputsDifferent(getScreen(), before.inputs, now.inputs));
    if (isOutdated) listener();
  });
}

const watchedInputs = new WeakMap<ScreenDefinition, string[]>();

/** Whether an input that the screen's data depend on holds another value than before. */
export function getInputsDifferent(
  screen: ScreenDefinition | undefined,
  inputs: Record<string, unknown>,
  otherInputs: Record<string, unknown>,
): boolean {
  if (!screen) return false;
  if (!watchedInputs.has(screen)) watchedInputs.set(screen, getInputDependencies(screen));
  return (watchedInputs.get(screen) ?? []).some((id) => !Object.is(inputs[id], otherInputs[id]));
}
