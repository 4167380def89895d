import type { StateContext } from '../../bindings/context';
import { evaluateBinding, getConditionValue } from '../../bindings/evaluation';
import { normalizeStyles } from '../../branding/styles';
import { getValue } from '../../store/form-inputs';
import type {
  AppObject,
  Attributes,
  ChildDeclaration,
  LayoutNode,
  LibraryComponentManifest,
  PropDeclaration,
  RecordMeta,
  StoredRecord,
} from '../../types';
import { isMap } from '../../values/maps';
import { evaluateSafely } from '../evaluate-safely';
import { formatLibraryValue } from './library-values';
import { belongsToList, findManifest, formValueKey, hasRole } from './manifest';

/** One record of a list property, with what the component shows of it. */
export interface ListItem {
  id: string | number;
  _meta: RecordMeta & { record: StoredRecord; collectionId?: string };
  // biome-ignore lint/suspicious/noExplicitAny: the values that the manifest declares for each record.
  [name: string]: any;
}

export interface ResolvedProps {
  /** The values of the component's properties and child components, by name. */
  // biome-ignore lint/suspicious/noExplicitAny: every library component declares its own properties.
  componentProps: Record<string, any>;
  /** The items of each list, under the id of the list's binding. */
  bindingValues: Record<string, ListItem[]>;
}

/**
 * Turns the attributes of a library component into plain values: bindings are evaluated, a list
 * becomes one item for each record. A list that has not been loaded stays absent, so that components
 * can tell it from an empty one.
 */
export function solveBindings(
  app: AppObject,
  object: LayoutNode,
  context: StateContext,
): ResolvedProps {
  const resolved: ResolvedProps = { componentProps: {}, bindingValues: {} };
  const manifest = findManifest(app, object);
  if (!manifest) return resolved;

  const resolver = new Resolver(app, object, context, manifest);
  for (const property of manifest.props ?? []) {
    if (!belongsToList(property)) resolver.addProperty(property, resolved);
  }
  for (const child of manifest.childComponents ?? []) {
    if (!belongsToList(child)) resolved.componentProps[child.name] = resolver.child(child);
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
    private readonly manifest: LibraryComponentManifest,
  ) {
    this.attributes = object.attributes ?? {};
    this.context = { ...context, listItemId: this.attributes.listItemId };
    const { libraryName, componentName } = this.attributes;
    this.globals = app.libraryGlobals?.[libraryName]?.[componentName] ?? {};
  }

  /** A top-level property whose value is missing is left out altogether. */
  addProperty(property: PropDeclaration, { componentProps, bindingValues }: ResolvedProps): void {
    const { name } = property;
    const raw = property.global ? this.globals[name] : this.attributes[name];
    const evaluated = raw ? this.evaluate(property, raw) : raw;
    const isMissing = raw && isAbsent(evaluated) && !hasPlaceholder(raw);

    if (!isMissing) {
      const items = Array.isArray(evaluated) ? this.items(property, raw, evaluated) : undefined;
      if (items) bindingValues[raw.id] = items;
      const value = this.format(items ?? evaluated, property, raw, this.attributes);
      componentProps[name] = hasRole(property, 'formValue') ? this.formValue(name, value) : value;
    } else if (hasRole(property, 'formValue')) {
      componentProps[name] = this.formValue(name, undefined);
    }
  }

  child(child: ChildDeclaration): Attributes {
    const attributes: Attributes = this.attributes[child.name] ?? {};
    const globals = (this.globals[child.name] ?? {}) as Attributes;
    const values: Attributes = {};
    for (const property of child.props ?? []) {
      const raw = property.global ? globals[property.name] : attributes[property.name];
      const evaluated = raw ? this.evaluate(property, raw) : raw;
      const value = this.format(evaluated, property, raw, attributes);
      values[property.name] = hasRole(property, 'formValue')
        ? this.formValue(property.name, value, child.name)
        : value;
    }
    return values;
  }

  private items(list: PropDeclaration, raw: { id?: string }, records: StoredRecord[]): ListItem[] {
    const references = (declaration: PropDeclaration | ChildDeclaration) =>
      belongsToList(declaration) && declaration.reference === list.name;
    const properties = (this.manifest.props ?? []).filter(references);
    const children = (this.manifest.childComponents ?? []).filter(references);

    const getValues = this.itemValues(properties, this.attributes);
    const getChildValues = children.map(
      (child) => [child.name, this.itemChildValues(child)] as const,
    );

    return records.map((record) => {
      const context: StateContext = {
        ...this.context,
        listItemId: record.id,
        getBinding: (id) => (id === raw.id ? record : this.context.getBinding?.(id)),
      };
      const item = {
        id: record._meta?.id || record.id,
        _meta: { ...record._meta, record },
        ...getValues(context),
      } as ListItem;
      for (const [name, getChild] of getChildValues) item[name] = getChild(context);
      return item;
    });
  }

  /** What is not bound is the same for every record: of a long list, it is worked out once. */
  private itemValues(properties: PropDeclaration[], attributes: Attributes) {
    const isBound = ({ name }: PropDeclaration) => typeof attributes[name] === 'object';
    const fixed: Attributes = {};
    for (const property of properties) {
      if (!isBound(property)) {
        fixed[property.name] = this.itemValue(property, attributes, this.context);
      }
    }
    const bound = properties.filter(isBound);
    return (context: StateContext): Attributes => {
      const values = { ...fixed };
      for (const property of bound) {
        // Records come from many people: one that is broken must not take the others off the list.
        values[property.name] = evaluateSafely(() => this.itemValue(property, attributes, context));
      }
      return values;
    };
  }

  private itemChildValues({ name, props = [] }: ChildDeclaration) {
    const attributes: Attributes = this.attributes[name] ?? {};
    const getValues = this.itemValues(props, attributes);
    const styled = props.filter(({ styles }) => styles);
    if (styled.length === 0) return getValues;
    const styles = Object.fromEntries(
      styled.map((property) => [
        property.name,
        normalizeStyles(property, attributes, this.app.branding),
      ]),
    );
    return (context: StateContext) => ({ ...getValues(context), styles });
  }

  private itemValue(
    property: PropDeclaration,
    attributes: Attributes,
    context: StateContext,
  ): unknown {
    const raw = attributes[property.name];
    if (isMap(raw) && raw.filename1x) {
      return this.format(raw.filename1x, property, undefined, attributes);
    }
    const value = raw ? evaluateBinding(raw, context) : raw;
    return this.format(value, property, raw, attributes);
  }

  // biome-ignore lint/suspicious/noExplicitAny: attributes hold values of every kind.
  private evaluate(property: PropDeclaration, raw: any): unknown {
    const value = evaluateBinding(raw, this.context);
    return property.type === 'condition' ? getConditionValue(value, raw, this.context) : value;
  }

  private format(
    value: unknown,
    property: PropDeclaration,
    raw: unknown,
    values: Attributes,
  ): unknown {
    return formatLibraryValue(value, property, raw || undefined, {
      getAssetURL: this.context.getAssetURL,
      getImageUploadsBaseURL: this.context.getImageUploadsBaseURL,
      getFileUploadsBaseURL: this.context.getFileUploadsBaseURL,
      values,
      object: this.object,
    });
  }

  private formValue(name: string, initial: unknown, child?: string) {
    const key = formValueKey(this.object.id, name, child);
    return { value: getValue(this.context.state, key), initial };
  }
}

const isAbsent = (value: unknown) =>
  value === undefined || value === null || Number.isNaN(value as number);

const hasPlaceholder = (raw: unknown) =>
  isMap(raw) &&
  raw.type === 'imageBinding' &&
  Boolean(raw.options?.placeholderImageEnabled && raw.options.placeholderImage);
