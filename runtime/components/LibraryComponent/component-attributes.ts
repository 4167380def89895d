import { normalizeStyles } from '../../branding/styles';
import type {
  ActionRef,
  AppObject,
  Attributes,
  LayoutNode,
  LibraryComponentManifest,
  PropDeclaration,
  RunAction,
} from '../../types';
import { deepGet, deepSet, isEmpty, isMap } from '../../values/maps';
import { type Slot, slotsOf } from './manifest';
import type { ResolvedItem, ResolvedProps } from './resolve-props';

/** Where a writer of a list row writes when its binding does not tell. */
export interface ItemTarget {
  objectId: string | number;
  datasourceId: string;
  tableId: string;
}

/** The functions that stand in for action references and input properties. */
export interface Writers {
  handleAction(reference: ActionRef | undefined, item?: ResolvedItem, position?: number): RunAction;
  setAutoSaveOnChange(slot: Slot, target?: ItemTarget): RunAction;
  handleFormValueChange(slot: Slot): RunAction;
}

/**
 * What the component receives of its own properties: the resolved values with text styles, and with
 * functions in place of actions and inputs. The resolved record may be shared, so nothing is written
 * into it.
 */
export function getAttributes(
  app: AppObject,
  object: LayoutNode,
  manifest: LibraryComponentManifest,
  { componentProps }: ResolvedProps,
  writers: Writers,
): Attributes {
  const slots = slotsOf(manifest);
  let attributes: Attributes = componentProps;
  /** Replaces the value at a place: the only one, or that of each item of its list. */
  const replace = (
    { path, list }: Pick<Slot, 'path' | 'list'>,
    change: (value: unknown, item?: ResolvedItem, position?: number) => unknown,
  ) => {
    if (!list) {
      attributes = deepSet(attributes, path, change(deepGet(attributes, path)));
    } else if (Array.isArray(attributes[list])) {
      const items = attributes[list].map((item: ResolvedItem, position) =>
        deepSet(item, path, change(deepGet(item, path), item, position)),
      );
      attributes = { ...attributes, [list]: items };
    }
  };

  for (const slot of slots) {
    const { property, roles, list } = slot;
    if (property.styles) {
      const parent = slot.path.slice(0, -1);
      const style = normalizeStyles(
        property,
        deepGet(object.attributes, parent) ?? {},
        app.branding,
      );
      attributes = deepSet(attributes, [...parent, 'styles', property.name], style);
    }
    if (roles.includes('autosaveInput')) {
      replace(slot, (value, item) =>
        autosavePair(property, value, writers.setAutoSaveOnChange(slot, item && targetOf(item))),
      );
    }
    if (roles.includes('formValue') && !list && deepGet(attributes, slot.path)) {
      replace(slot, (value) =>
        formPair(property, value as FormValue, writers.handleFormValueChange(slot)),
      );
    }
  }

  for (const reference of object.actionRefs ?? []) {
    const [, ...path] = reference.split('.');
    const action = deepGet(object.attributes, path) as ActionRef | undefined;
    const list = slots.find((slot) => slot.path[0] === path[0])?.list;
    replace({ path, list }, (_, item, position) => writers.handleAction(action, item, position));
  }
  return attributes;
}

const targetOf = ({ id, _meta }: ResolvedItem): ItemTarget => ({
  objectId: id,
  datasourceId: _meta.datasourceId,
  tableId: _meta.tableId,
});

const autosavePair = ({ type }: PropDeclaration, value: unknown, onChange: RunAction) =>
  type === 'file' && isMap(value) ? { ...value, onChange } : { value, onChange };

interface FormValue {
  value?: unknown;
  initial?: unknown;
}

function formPair({ type }: PropDeclaration, { value, initial }: FormValue, onChange: RunAction) {
  const isUpload = type === 'file' || type === 'image';
  if (isUpload && isMap(value) && !isEmpty(value.value)) {
    return { value: value.value, initial, onChange };
  }
  if (isUpload && isMap(initial) && !isEmpty(initial.value)) {
    return { value, initial: initial.value, onChange };
  }
  return { value, initial, onChange };
}
