import type { StateContext } from '../../bindings/context';
import { evaluateBinding, getConditionValue } from '../../bindings/evaluation';
import { normalizeStyles } from '../../branding/styles';
import { getValue } from '../../store/form-inputs';
import { rememberEach } from '../../store/reads';
import type {
  AppObject,
  Attributes,
  LayoutNode,
  ListItem,
  RecordMeta,
  StoredRecord,
} from '../../types';
import { deepGet, deepSet, isMap } from '../../values/maps';
import { placeholderOf } from '../../values/uploads';
import { evaluateSafely } from '../evaluate-safely';
import { formatLibraryValue } from './library-values';
import { findManifest, formValueKey, type Slot, slotsOf } from './manifest';

/** One record of a list property, with what the component shows of it. */
export interface ResolvedItem extends ListItem {
  _meta: RecordMeta & {
    record: StoredRecord;
    collectionId?: string;
    /** Under which the item's list is bound. */
    listId?: string;
  };
  // biome-ignore lint/suspicious/noExplicitAny: the values that the manifest declares for each record.
  [name: string]: any;
}

export interface ResolvedProps {
  /** The values of the component's properties and child components, by name. */
  // biome-ignore lint/suspicious/noExplicitAny: every library component declares its own properties.
  componentProps: Record<string, any>;
}

/**
 * The items of an object's lists as they were worked out last, by the name of the list: of a long one,
 * only what has changed is worked out again.
 */
export type ItemMemory = Map<string, ReturnType<typeof rememberEach<StoredRecord, ResolvedItem>>>;

/**
 * Turns the attributes of a library component into plain values: bindings are evaluated, a list
 * becomes one item for each record. A list that has not been loaded stays absent, so that components
 * can tell it from an empty one.
 */
export function solveBindings(
  app: AppObject,
  object: LayoutNode,
  context: StateContext,
  memory: ItemMemory = new Map(),
): ResolvedProps {
  const resolved: ResolvedProps = { componentProps: {} };
  const manifest = findManifest(app, object);
  if (!manifest) return resolved;

  const slots = slotsOf(manifest);
  const resolver = new Resolver(app, object, context, slots, memory);
  for (const slot of slots) {
    if (!slot.list) resolver.add(slot, resolved);
  }
  return resolved;
}

/** What all values of one object are resolved with. */
class Resolver {
  private readonly attributes: Attributes;
  private readonly globals: Record<string, unknown>;
  private readonly context: StateContext;

  constructor(
    private readonly app: AppObject,
    private readonly object: LayoutNode,
    context: StateContext,
    private readonly slots: readonly Slot[],
    private readonly memory: ItemMemory,
  ) {
    this.attributes = object.attributes ?? {};
    this.context = { ...context, listItemId: this.attributes.listItemId };
    const { libraryName, componentName } = this.attributes;
    this.globals = app.libraryGlobals?.[libraryName]?.[componentName] ?? {};
  }

  /** A missing value of the component's own is left out; one of a child keeps its place. */
  add(slot: Slot, { componentProps }: ResolvedProps): void {
    const { property, child, path } = slot;
    const isFormValue = slot.roles.includes('formValue');
    const raw = deepGet(property.global ? this.globals : this.attributes, path);
    const evaluated = raw ? this.evaluate(slot, raw) : raw;
    const isMissing = !child && raw && isAbsent(evaluated) && !hasPlaceholder(raw);
    if (isMissing && !isFormValue) return;

    const items =
      !child && Array.isArray(evaluated) ? this.items(property.name, raw.id, evaluated) : undefined;
    const value = isMissing ? undefined : this.format(slot, items ?? evaluated, raw);
    put(componentProps, slot, isFormValue ? this.formValue(slot, value) : value);
  }

  private items(
    list: string,
    bindingId: string | undefined,
    records: StoredRecord[],
  ): ResolvedItem[] {
    const slots = this.slots.filter((slot) => slot.list === list);
    const isBound = ({ path }: Slot) => typeof deepGet(this.attributes, path) === 'object';
    const bound = slots.filter(isBound);
    const boundChildren = new Set(bound.flatMap(({ child }) => child ?? []));

    // What is not bound is the same for every record: of a long list, it is worked out once. What is
    // bound has its place there already, as it costs more to add one to each item.
    let common: Attributes = {};
    for (const slot of slots) {
      const { property, child } = slot;
      put(common, slot, isBound(slot) ? undefined : this.itemValue(slot, this.context));
      if (child && property.styles) {
        const style = normalizeStyles(property, this.attributes[child] ?? {}, this.app.branding);
        common = deepSet(common, [child, 'styles', property.name], style);
      }
    }

    if (!this.memory.has(list)) this.memory.set(list, rememberEach());
    const rememberItems = this.memory.get(list) as ReturnType<
      typeof rememberEach<StoredRecord, ResolvedItem>
    >;
    // One context serves the records in turn: a copy for each would be half of the work.
    let current: StoredRecord;
    const context: StateContext = {
      ...this.context,
      getBinding: (id) => (id === bindingId ? current : this.context.getBinding?.(id)),
    };
    return rememberItems(records, this.context.state, (record, state) => {
      current = record;
      context.state = state;
      context.listItemId = record.id;
      const item: ResolvedItem = {
        ...common,
        id: record._meta?.id || record.id,
        _meta: { ...record._meta, record, listId: bindingId } as ResolvedItem['_meta'],
      };
      for (const child of boundChildren) item[child] = { ...common[child] };
      for (const slot of bound) {
        // Records come from many people: one that is broken must not take the others off the list.
        put(
          item,
          slot,
          evaluateSafely(() => this.itemValue(slot, context)),
        );
      }
      return item;
    });
  }

  private itemValue(slot: Slot, context: StateContext): unknown {
    const raw = deepGet(this.attributes, slot.path);
    if (isMap(raw) && raw.filename1x) return this.format(slot, raw.filename1x);
    return this.format(slot, raw ? evaluateBinding(raw, context) : raw, raw);
  }

  // biome-ignore lint/suspicious/noExplicitAny: attributes hold values of every kind.
  private evaluate({ property }: Slot, raw: any): unknown {
    const value = evaluateBinding(raw, this.context);
    return property.type === 'condition' ? getConditionValue(value, raw, this.context) : value;
  }

  private format({ property, child }: Slot, value: unknown, raw?: unknown): unknown {
    return formatLibraryValue(value, property, raw || undefined, {
      getAssetURL: this.context.getAssetURL,
      getImageUploadsBaseURL: this.context.getImageUploadsBaseURL,
      getFileUploadsBaseURL: this.context.getFileUploadsBaseURL,
      values: child ? this.attributes[child] : this.attributes,
      object: this.object,
    });
  }

  private formValue(slot: Slot, initial: unknown) {
    const { state, getOpening } = this.context;
    const value = getValue(state, getOpening?.(), formValueKey(this.object.id, slot));
    return { value, initial };
  }
}

/** Writes into a record that nobody else has yet. */
function put(values: Attributes, { child, property }: Slot, value: unknown): void {
  if (!child) {
    values[property.name] = value;
    return;
  }
  values[child] ??= {};
  values[child][property.name] = value;
}

const isAbsent = (value: unknown) =>
  value === undefined || value === null || Number.isNaN(value as number);

const hasPlaceholder = (raw: unknown) =>
  isMap(raw) && raw.type === 'imageBinding' && Boolean(placeholderOf(raw));
