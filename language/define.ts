import {
  type ActionType,
  type DeviceType,
  events,
  type ObjectType,
  objectTypes,
} from '../runtime/constants';
import type {
  ActionGroup,
  ActionGroups,
  ActionRecord,
  ActionRef,
  Attributes,
  Binding,
  FormBinding,
  LayoutNode,
  OptionsOf,
  Placement,
  ScreenDefinition,
  ScreenObject,
  Source,
} from '../runtime/types';
import { derivedId, idOnScreen } from './ids';
import { findNamedObjects, type NamedObject, wayToInput } from './row-inputs';

/** A screen as others name it: navigation goes by the id, reports show the name. */
export interface ScreenIdentity {
  id: string;
  name: string;
}

/**
 * Makes screen definitions out of screen sources. A source says everything once, at the place where
 * it belongs: a button holds what it does, a text the record it shows. The lists by which the
 * runtime plans a screen (`objects`, `actions`, `actionRefs`, `dataBindings`) are gathered here.
 *
 * Ids in a source are optional. Stored ids are kept; a name such as "place" stands for an id that
 * belongs to its screen, so that an input and those who read it can agree on it; everything else is
 * called after its place in the tree.
 */
export interface ScreenSource extends Partial<Omit<ScreenDefinition, Gathered | 'onVisit'>> {
  screen: ScreenIdentity;
  /** Several stand one below the other; a screen that is one long list shows the first alone. */
  body: ObjectSource | ObjectSource[];
  fixed?: ObjectSource;
  onVisit?: Steps;
}

type Gathered =
  'id' | 'name' | 'layout' | 'objects' | 'dataBindings' | 'actions' | 'componentActions';

/** What a screen may hold. Nothing draws a "shape", and the rows of a list come from its template. */
export type PlacedType = Exclude<ObjectType, 'shape' | 'listItem'>;

/** An object of a layout tree as a source writes it. Its attributes may hold steps. */
export interface ObjectSource
  extends Pick<LayoutNode, 'layout' | 'dataBinding' | keyof Placement | DeviceType> {
  type: PlacedType;
  id?: string;
  attributes?: Attributes;
  children?: ObjectSource[];
  /** What a tap on a built-in object does. */
  onTap?: Steps;
}

/** An action as its source says it. */
export type Step<Type extends ActionType = ActionType> = {
  [Each in Type]: { actionType: Each; options?: OptionsOf<Each> };
}[Type];

/** Actions that run one after another, written where they are triggered. */
export interface Steps {
  type: 'steps';
  id?: string;
  actions: Step[];
}

const ACTION_REF = 'actionRef';

/** Keys whose value names an object or a binding of the same screen. */
const REFERENCES = new Set([
  'id',
  'objectId',
  'listObjectId',
  'selectObjectId',
  'inputId',
  'nodeIds',
  'startNodeId',
  'endNodeId',
]);

/** Those by which a value is read of what people have entered. */
const READS = new Set(['objectId', 'selectObjectId']);

/** Records that others find by their id. */
const IDENTIFIED = new Set(['binding', 'formula', 'imageBinding', 'fileBinding']);

export function defineScreen(source: ScreenSource): ScreenDefinition {
  const { screen, body, fixed, onVisit, ...settings } = source;
  const bodies = Array.isArray(body)
    ? Object.fromEntries(body.map((part, index) => [`body.${index}`, part]))
    : { body };
  // What reads an input may stand before it.
  const named = Object.entries({ ...bodies, ...(fixed && { fixed }) }).flatMap(([path, part]) =>
    findNamedObjects(part, path),
  );
  const assembly = new ScreenAssembly(screen.id, named);
  const layout = {
    body: Object.entries(bodies).map(([path, part]) => assembly.node(part, path)),
    fixed: fixed ? [assembly.node(fixed, 'fixed')] : [],
  };
  const visit = onVisit && assembly.group(onVisit, 'onVisit');

  return {
    layoutVersion: '0.2',
    statusBarStyle: 'dark',
    backgroundColor: '@background',
    keyboardBehavior: 'default',
    reverseScroll: false,
    ...settings,
    id: screen.id,
    name: screen.name,
    layout,
    objects: assembly.objects,
    dataBindings: Object.fromEntries(
      Object.entries(assembly.dataBindings).sort(([a], [b]) => (a < b ? -1 : 1)),
    ),
    // The data that an on-visit group needs are planned from `actions`, like those of any other.
    actions: visit ? { ...assembly.actions, [screen.id]: clone(visit) } : assembly.actions,
    componentActions: visit ?? {},
    onVisit: visit ? refTo(Object.keys(visit)[0]) : null,
  };
}

/** Reads the trees of one screen and gathers what its definition lists. */
class ScreenAssembly {
  readonly objects: ScreenObject[] = [];
  readonly actions: Record<string, ActionGroups> = {};
  readonly dataBindings: ScreenDefinition['dataBindings'] = {};

  /** A binding that stands in several places is one binding, with one id. */
  private readonly idsByRecord = new Map<object, string>();

  constructor(
    private readonly screenId: string,
    private readonly named: NamedObject[],
  ) {}

  node(source: ObjectSource, path: string): LayoutNode {
    const { id: name = path, type, layout, onTap, children = [], dataBinding, ...rest } = source;
    const id = this.idOf(name);
    const isLibraryComponent = type === objectTypes.LIBRARY_COMPONENT;
    const wired: string[] = [];
    const actions: ActionGroups = onTap ? this.group(onTap, `${path}.onTap`) : {};

    const settings = this.copy({ attributes: {}, ...rest }, path, {
      onSteps: (steps, stepsPath) => {
        const group = this.group(steps, stepsPath);
        Object.assign(actions, group);
        // Also those of one kind of device act in the object's own attributes.
        wired.push(stepsPath.slice(stepsPath.indexOf('.attributes.', path.length) + 1));
        return refTo(Object.keys(group)[0]);
      },
      onBinding: (binding) => {
        if (binding.id) this.dataBindings[binding.id] = clone(binding);
      },
    }) as Pick<LayoutNode, 'attributes' | keyof Placement | DeviceType>;

    const node: LayoutNode = { id, type, layout: { ...layout }, ...settings, children: [] };
    if (isLibraryComponent) node.actionRefs = [...new Set(wired)];
    if (dataBinding) {
      // It goes by the id of its object, and has none of its own.
      const record = this.copy(dataBinding.source, `${path}.dataBinding`) as Source;
      node.dataBinding = { ...dataBinding, source: record } as FormBinding;
      this.dataBindings[id] = clone(node.dataBinding);
    }
    if (!CONTAINERS.has(type)) this.objects.push(flatCopy(node));
    if (Object.keys(actions).length > 0) {
      node.actions = actions;
      this.actions[id] = clone(actions);
    }

    node.children = children.map((child, index) => this.node(child, `${path}.${index}`));
    return node;
  }

  group(steps: Steps, path: string): ActionGroups {
    const id = this.idOf(steps.id ?? path);
    const group: ActionGroup = {
      type: 'action',
      id,
      eventType: events.TAP,
      actions: steps.actions.map((action, index) => ({
        ...(this.copy(action, `${path}.${index}`) as ActionRecord),
        id: derivedId(id, String(index)),
      })),
    };
    return { [id]: group };
  }

  private idOf(name: string): string {
    return idOnScreen(this.screenId, name);
  }

  /** Plain data out of a source's values: names become ids, and steps references to their group. */
  private copy(value: unknown, path: string, found: Finds = {}): unknown {
    if (typeof value !== 'object' || value === null) return value;
    if (isSteps(value)) return found.onSteps?.(value, path);
    if (Array.isArray(value)) {
      return value.map((item, index) => this.copy(item, `${path}.${index}`, found));
    }

    const copy: Record<string, unknown> = {};
    for (const [key, part] of Object.entries(value)) {
      if (part === undefined) continue;
      const isRead = READS.has(key) && typeof part === 'string';
      copy[key] = REFERENCES.has(key)
        ? this.references(isRead ? wayToInput(part, path, this.named) : part)
        : this.copy(part, `${path}.${key}`, found);
    }
    if (IDENTIFIED.has(copy.type as string)) {
      copy.id ??= this.idOfRecord(value, path);
      if (copy.type === 'binding') found.onBinding?.(copy as unknown as Binding);
    }
    return copy;
  }

  private references(names: unknown): unknown {
    if (Array.isArray(names)) return names.map((name) => this.references(name));
    if (typeof names !== 'string') return names;
    const [name, ...properties] = names.split('.');
    return [this.idOf(name), ...properties].join('.');
  }

  private idOfRecord(record: object, path: string): string {
    const id = this.idsByRecord.get(record) ?? this.idOf(path);
    this.idsByRecord.set(record, id);
    return id;
  }
}

/** What to do with steps and bindings that a copy comes across. */
interface Finds {
  onSteps?(steps: Steps, path: string): ActionRef;
  onBinding?(binding: Binding): void;
}

const CONTAINERS = new Set<string>([
  objectTypes.WRAPPER,
  objectTypes.ROW,
  objectTypes.COLUMN,
  objectTypes.ROW_SPACER,
  objectTypes.COLUMN_SPACER,
]);

const isSteps = (value: object): value is Steps => (value as Steps).type === 'steps';

const refTo = (actionId: string): ActionRef => ({ type: ACTION_REF, actionId });

/** Built-in objects show their settings at the top, library components keep them together. */
function flatCopy({ id, type, attributes = {} }: LayoutNode): ScreenObject {
  const copy = clone(attributes);
  if (type !== objectTypes.LIBRARY_COMPONENT) return { ...copy, id, type };
  const { libraryName, componentName } = copy;
  return { id, type, libraryName, componentName, attributes: copy };
}

/**
 * The definition never shares an object between two places: the runtime writes resolved colours and
 * heights into it.
 */
function clone<Value>(value: Value): Value {
  if (typeof value !== 'object' || value === null) return value;
  if (Array.isArray(value)) return value.map(clone) as Value;
  return Object.fromEntries(
    Object.entries(value).map(([key, part]) => [key, clone(part)]),
  ) as Value;
}
