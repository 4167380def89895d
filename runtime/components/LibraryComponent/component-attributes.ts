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
  handleAction(reference: ActionRef | undefined, item?: ResolvedItem): RunAction;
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
  const actions = (object.actionRefs ?? []).map((reference) => {
    const [, ...path] = reference.split('.');
    const list = slots.find((slot) => slot.path[0] === path[0])?.list;
    return { path, list, action: deepGet(object.attributes, path) as ActionRef | undefined };
  });

  /** The values of the component itself, or of one item of a list, with what acts on them. */
  const equip = (values: Attributes, list?: string, item?: ResolvedItem): Attributes => {
    let equipped = values;
    const replace = (path: string[], change: (value: unknown) => unknown) => {
      equipped = deepSet(equipped, path, change(deepGet(equipped, path)));
    };
    for (const slot of slots) {
      const { property, roles, path } = slot;
      if (slot.list !== list) continue;
      if (roles.includes('autosaveInput')) {
        const onChange = writers.setAutoSaveOnChange(slot, item && targetOf(item));
        replace(path, (value) => autosavePair(property, value, onChange));
      }
      if (roles.includes('formValue') && !list && deepGet(equipped, path)) {
        const onChange = writers.handleFormValueChange(slot);
        replace(path, (value) => formPair(property, value as FormValue, onChange));
      }
    }
    for (const { path, action, list: place } of actions) {
      if (place === list) replace(path, () => writers.handleAction(action, item));
    }
    return equipped;
  };

  let attributes = withStyles(app, object, slots, componentProps);
  for (const list of new Set(slots.flatMap((slot) => slot.list ?? []))) {
    const items: ResolvedItem[] | undefined = attributes[list];
    if (!Array.isArray(items)) continue;
    const equipItem = rememberItems(writers, (item) => equip(item, list, item));
    attributes = { ...attributes, [list]: items.map(equipItem) };
  }
  return equip(attributes);
}

function withStyles(
  app: AppObject,
  object: LayoutNode,
  slots: readonly Slot[],
  values: Attributes,
): Attributes {
  let styled = values;
  for (const { property, path } of slots) {
    if (!property.styles) continue;
    const parent = path.slice(0, -1);
    const own = deepGet(object.attributes, parent) ?? {};
    const style = normalizeStyles(property, own, app.branding);
    styled = deepSet(styled, [...parent, 'styles', property.name], style);
  }
  return styled;
}

const equippedItems = new WeakMap<Writers, WeakMap<ResolvedItem, Attributes>>();

/** An item that is the same one stays so with its functions: only what changes is drawn again. */
function rememberItems(writers: Writers, equip: (item: ResolvedItem) => Attributes) {
  const known = equippedItems.get(writers) ?? new WeakMap<ResolvedItem, Attributes>();
  equippedItems.set(writers, known);
  return (item: ResolvedItem): Attributes => {
    const equipped = known.get(item) ?? equip(item);
    known.set(item, equipped);
    return equipped;
  };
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
