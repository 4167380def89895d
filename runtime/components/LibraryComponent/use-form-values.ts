import { useEffect, useRef } from 'react';
import { useDispatch } from 'react-redux';
import { changeValue, resetValue } from '../../store/form-inputs';
import type { LayoutNode, LibraryComponentManifest } from '../../types';
import { deepGet, isMap } from '../../values/maps';
import { formValueKey, slotsOf } from './manifest';
import type { ResolvedProps } from './resolve-props';

interface FormValue {
  /** The key under which the store keeps the value. */
  key: string;
  value: unknown;
  initial: unknown;
}

/** Form values follow their bound initial value until somebody changes them. */
export function useFormValues(
  object: LayoutNode,
  manifest: LibraryComponentManifest,
  { componentProps }: ResolvedProps,
): void {
  const dispatch = useDispatch();
  const formValues = collectFormValues(object, manifest, componentProps);
  const lastInitials = useRef<Map<string, unknown>>(undefined);

  useEffect(() => {
    const isMount = lastInitials.current === undefined;
    lastInitials.current ??= new Map(formValues.map(({ key, initial }) => [key, initial]));
    for (const { key, value, initial } of formValues) {
      const lastInitial = lastInitials.current.get(key);
      const hasChanged = !compareFormValues(initial, lastInitial);
      const isUnset = value === undefined && initial !== undefined;
      if (!isUnset && !(isMount && initial) && !hasChanged) continue;

      if (isMount || compareFormValues(value, lastInitial))
        dispatch(changeValue(key, initial || ''));
      else if (value === undefined) dispatch(changeValue(key, ''));
      lastInitials.current.set(key, initial);
    }
  });

  useEffect(
    () => () => {
      for (const key of lastInitials.current?.keys() ?? []) dispatch(resetValue(key));
    },
    [dispatch],
  );
}

function collectFormValues(
  object: LayoutNode,
  manifest: LibraryComponentManifest,
  componentProps: ResolvedProps['componentProps'],
): FormValue[] {
  return slotsOf(manifest)
    .filter(({ roles, list }) => roles.includes('formValue') && !list)
    .flatMap((slot) => {
      const formValue = deepGet(componentProps, slot.path);
      return formValue ? { key: formValueKey(object.id, slot), ...formValue } : [];
    });
}

/** Files count as equal when they are the same upload. */
function compareFormValues(a: unknown, b: unknown): boolean {
  if (isMap(a) && isMap(b)) {
    return a.filename === b.filename && a.url === b.url && a.size === b.size;
  }
  return a === b;
}
