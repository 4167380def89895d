import { getInputDependencies } from '../bindings/inputs';
import { type ObjectType, objectTypes } from '../constants';
import { getFormInputs } from '../store/form-inputs';
import type { Dependency, RuntimeStore, ScreenDefinition, ScreenObject } from '../types';

/** Whether what a request brings is for that object. */
export function isDependencyForObject(
  objectId: string,
  { bindingId }: Pick<Dependency, 'bindingId'>,
): boolean {
  return bindingId.includes(objectId);
}

/** A table fetches its own pages; the screen fetches everything else. */
export function isScreenManagedDependency(
  { objects }: ScreenDefinition,
  dependency: Pick<Dependency, 'bindingId' | 'isExternalCollection'>,
): boolean {
  const feeds = (type: ObjectType) =>
    someObject(
      objects,
      (object) => object.type === type && isDependencyForObject(object.id, dependency),
    );
  return (
    !feeds(objectTypes.TABLE) ||
    Boolean(dependency.isExternalCollection) ||
    feeds(objectTypes.LIST) ||
    feeds(objectTypes.LIBRARY_COMPONENT)
  );
}

function someObject(
  objects: ScreenObject[] = [],
  test: (object: ScreenObject) => boolean,
): boolean {
  return objects.some((object) => test(object) || someObject(object.children, test));
}

/** Calls the listener each time that an input on which the screen's data depend has changed. */
export function watchInputs(
  store: RuntimeStore,
  getScreen: () => ScreenDefinition,
  listener: () => void,
): () => void {
  let inputs = getFormInputs(store.getState());
  return store.subscribe(() => {
    const before = inputs;
    inputs = getFormInputs(store.getState());
    if (inputs !== before && getInputsDifferent(getScreen(), before, inputs)) listener();
  });
}

const watchedInputs = new WeakMap<ScreenDefinition, string[]>();

/** Whether an input that the screen's data depend on holds another value than before. */
export function getInputsDifferent(
  screen: ScreenDefinition,
  inputs: Record<string, unknown>,
  otherInputs: Record<string, unknown>,
): boolean {
  if (!watchedInputs.has(screen)) watchedInputs.set(screen, getInputDependencies(screen));
  return (watchedInputs.get(screen) ?? []).some((id) => !Object.is(inputs[id], otherInputs[id]));
}
