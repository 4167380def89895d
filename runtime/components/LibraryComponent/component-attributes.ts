import { normalizeStyles } from '../../branding/styles';
import type {
  ActionRef,
  AppObject,
  Attributes,
  ChildDeclaration,
  LayoutNode,
  LibraryComponentManifest,
  PropDeclaration,
} from '../../types';
import { deepGet, deepSet, isEmpty, isMap } from '../../values/maps';
import { belongsToList, hasRole } from './manifest';
import type { ListItem, ResolvedProps } from './resolve-props';

type Handler = (...args: unknown[]) => Promise<unknown>;

/** Where a writer of a list row writes when its binding does not tell. */
export interface ItemTarget {
  objectId: string | number;
  datasourceId: string;
  tableId: string;
}

/** The functions that stand in for action references and input properties. */
export interface Writers {
  handleAction(reference: ActionRef | undefined, item?: ListItem, position?: number): Handler;
  setAutoSaveOnChange(property: PropDeclaration, child?: string, target?: ItemTarget): Handler;
  handleFormValueChange(name: string, child: string | undefined, type: string): Handler;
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
  let attributes: Attributes = { ...componentProps };
  const set = (path: string[], value: unknown) => {
    attributes = deepSet(attributes, path, value);
  };
  const changeItems = (list: string, change: (item: ListItem, position: number) => ListItem) => {
    const items = attributes[list];
    if (Array.isArray(items)) attributes[list] = items.map(change);
  };
  const style = (property: PropDeclaration, values: Attributes) =>
    normalizeStyles(property, values, app.branding);

  for (const property of manifest.props ?? []) {
    if (property.styles) {
      set(['styles', property.name], style(property, object.attributes ?? {}));
    }
  }

  for (const child of manifest.childComponents ?? []) {
    for (const property of child.props ?? []) {
      const path = [child.name, property.name];
      if (property.styles) {
        set(
          [child.name, 'styles', property.name],
          style(property, object.attributes?.[child.name] ?? {}),
        );
      }
      if (hasRole(property, 'autosaveInput')) {
        if (belongsToList(child)) {
          changeItems(child.reference as string, (item) => {
            const onChange = writers.setAutoSaveOnChange(property, child.name, targetOf(item));
            const values = item[child.name];
            const pair = autosavePair(property, values?.[property.name], onChange);
            return { ...item, [child.name]: { ...values, [property.name]: pair } };
          });
        } else {
          const onChange = writers.setAutoSaveOnChange(property, child.name);
          set(path, autosavePair(property, deepGet(attributes, path), onChange));
        }
      }
      if (hasRole(property, 'formValue') && !belongsToList(child)) {
        const value = deepGet(attributes, path);
        const onChange = writers.handleFormValueChange(property.name, child.name, property.type);
        if (value) set(path, formPair(property, value, onChange));
      }
    }
  }

  for (const reference of object.actionRefs ?? []) {
    const path = reference.split('.');
    const action = deepGet(object, path) as ActionRef | undefined;
    const target = path.slice(1);
    const list = listOf(manifest, target[0]);
    if (list) {
      changeItems(list, (item, position) =>
        deepSet(item, target, writers.handleAction(action, item, position)),
      );
    } else {
      set(target, writers.handleAction(action));
    }
  }

  for (const property of manifest.props ?? []) {
    const { name } = property;
    if (hasRole(property, 'autosaveInput')) {
      if (belongsToList(property)) {
        changeItems(property.reference as string, (item) => {
          const onChange = writers.setAutoSaveOnChange(property, undefined, targetOf(item));
          return { ...item, [name]: autosavePair(property, item[name], onChange) };
        });
      } else {
        const onChange = writers.setAutoSaveOnChange(property);
        attributes[name] = autosavePair(property, attributes[name], onChange);
      }
    }
    if (hasRole(property, 'formValue') && attributes[name]) {
      const onChange = writers.handleFormValueChange(name, undefined, property.type);
      attributes[name] = formPair(property, attributes[name], onChange);
    }
  }
  return attributes;
}

/** The list to whose items the named property or child belongs, if it belongs to one. */
function listOf({ props = [], childComponents = [] }: LibraryComponentManifest, name: string) {
  const declaration = [...props, ...childComponents].find((entry) => entry.name === name) as
    | PropDeclaration
    | ChildDeclaration
    | undefined;
  return declaration && belongsToList(declaration) ? declaration.reference : undefined;
}

const targetOf = ({ id, _meta }: ListItem): ItemTarget => ({
  objectId: id,
  datasourceId: _meta.datasourceId,
  tableId: _meta.tableId,
});

const autosavePair = ({ type }: PropDeclaration, value: unknown, onChange: Handler) =>
  type === 'file' && isMap(value) ? { ...value, onChange } : { value, onChange };

function formPair(
  { type }: PropDeclaration,
  { value, initial }: { value?: unknown; initial?: unknown },
  onChange: Handler,
) {
  const isUpload = type === 'file' || type === 'image';
  if (isUpload && isMap(value) && !isEmpty(value.value)) {
    return { value: value.value, initial, onChange };
  }
  if (isUpload && isMap(initial) && !isEmpty(initial.value)) {
    return { value, initial: initial.value, onChange };
  }
  return { value, initial, onChange };
}
