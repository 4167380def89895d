/*
 * Keeps the stored defaults of a library component's form values in step with their resolved
 * initial values. Rendering collects the form values that stand outside lists; an effect then
 * compares each with the inputs of the current opening and dispatches the new default where
 * chooseShown picks it.
 */
import { useEffect } from 'react';
import { chooseShown } from '../../bindings/shown-value';
import { useServices } from '../../context/services';
import { getInputsOf, setDefaultValue } from '../../store/form-inputs';
import type { LayoutNode, LibraryComponentManifest } from '../../types';
import { deepGet } from '../../values/maps';
import { formValueKey, slotsOf } from './manifest';
import type { ResolvedProps } from './resolve-props';

interface FormValue {
  /** The key under which the store keeps the value. */
  key: string;
  initial: unknown;
}

/** Form values follow their bound initial value until somebody changes them. */
export function useFormValues(
  object: LayoutNode,
  manifest: LibraryComponentManifest,
  { componentProps }: ResolvedProps,
): void {
  const { getStore, getOpening } = useServices();
  const formValues = collectFormValues(object, manifest, componentProps);

  // Without a dependency list this runs after every render, so chooseShown has to settle on
  // something else once the default is stored, or dispatching would go on.
  useEffect(() => {
    const { dispatch, getState } = getStore();
    const opening = getOpening();
    const { values, defaultValues, restored } = getInputsOf(getState(), opening);
    for (const { key, initial } of formValues) {
      const candidates = {
        stored: values[key],
        isRestored: restored?.[key],
        lastDefault: defaultValues[key],
        newDefault: initial,
      };
      if (chooseShown(candidates, 'untouched') === 'newDefault') {
        dispatch(setDefaultValue(opening, key, initial));
      }
    }
  });
}

function collectFormValues(
  object: LayoutNode,
  manifest: LibraryComponentManifest,
  componentProps: ResolvedProps['componentProps'],
): FormValue[] {
  return slotsOf(manifest)
    .filter(({ roles, list }) => roles.includes('formValue') && !list)
    .flatMap((slot) => {
      // Nothing is found when the props could not be resolved and componentProps is empty; the
      // slot is then dropped.
      const formValue = deepGet(componentProps, slot.path);
      return formValue ? { key: formValueKey(object.id, slot), ...formValue } : [];
    });
}
