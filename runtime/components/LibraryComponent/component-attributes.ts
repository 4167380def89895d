import { normalizeStyles } from '../../branding/styles';
import type {
  ActionRef,
  AppObject,
  Attributes,
  LayoutNode,
  LibraryComponentManifest,
  PropDeclaration,
  RunAction,
  TablePlace,
} from '../../types';
import { deepGet, deepSet, isEmpty, isMap } from '../../values/maps';
import { type Slot, slotsOf } from './manifest';
import type { ResolvedItem, ResolvedProps } from './resolve-props';

/** Where a writer of a list row writes when its binding does not tell. */
export interface ItemTarget extends TablePlace {
  objectId: string | number;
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

  /** Gives the values of the component itself, or of each item of a list, what acts on them. */
  const equip = (list?: string) => {
    const isHere = (place: { list?: string }) => place.list === list;
    const ownSlots = slots.filter(isHere);
    const autosaved = ownSlots.filter(({ roles }) => roles.includes('autosaveInput'));
    const formValues = list ? [] : ownSlots.filter(({ roles }) => roles.includes('formValue'));
    const ownActions = actions.filter(isHere);

    return (values: Attributes, item?: ResolvedItem): Attributes => {
      const equipped = { ...values };
      const replace = ([name, part]: string[], change: (value: unknown) => unknown) => {
        const value = equipped[name];
        equipped[name] = part ? { ...value, [part]: change(value?.[part]) } : change(value);
      };
      for (const slot of autosaved) {
        const onChange = writers.setAutoSaveOnChange(slot, item && targetOf(item));
        replace(slot.path, (value) => autosavePair(slot.property, value, onChange));
      }
      for (const slot of formValues) {
        if (!deepGet(equipped, slot.path)) continue;
        const onChange = writers.handleFormValueChange(slot);
        replace(slot.path, (value) => formPair(slot.property, value as FormValue, onChange));
      }
      for (const { path, action } of ownActions) {
        replace(path, () => writers.handleAction(action, item));
      }
      return equipped;
    };
  };

  let attributes = withStyles(app, object, slots, componentProps);
  // An item that is the same one stays so with its functions: only what changes is drawn again.
  const before = equippedItems.get(writers);
  const equipped = new Map<ResolvedItem, Attributes>();
  for (const list of new Set(slots.flatMap((slot) => slot.list ?? []))) {
    const items: ResolvedItem[] | undefined = attributes[list];
    if (!Array.isArray(items)) continue;
    const equipItem = equip(list);
    for (const item of items) equipped.set(item, before?.get(item) ?? equipItem(item, item));
    attributes = { ...attributes, [list]: items.map((item) => equipped.get(item)) };
  }
  equippedItems.set(writers, equipped);
  return equip()(attributes);
}

/** The items of the last drawing, with what acts on them. */
const equippedItems = new WeakMap<Writers, Map<ResolvedItem, Attributes>>();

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
