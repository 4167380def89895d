import type {
  AppObject,
  ChildDeclaration,
  LayoutNode,
  LibraryComponentManifest,
  PropDeclaration,
  PropRole,
} from '../../types';
import { isEmpty } from '../../values/maps';

/** The manifest of an object's component: the app's, or else the object's own. */
export function findManifest(
  app: AppObject,
  { attributes, libraryComponentManifest }: LayoutNode,
): LibraryComponentManifest | undefined {
  const manifest =
    app.libraryComponentManifests?.[attributes?.libraryName]?.[attributes?.componentName];
  return isEmpty(manifest) ? libraryComponentManifest : manifest;
}

/** The place of a declared property: the component's own or a child's, once or for each record. */
export interface Slot {
  property: PropDeclaration;
  roles: readonly PropRole[];
  /** The child component that the property belongs to. */
  child?: string;
  /** The list property that the value exists for each record of. */
  list?: string;
  /** Where the value stands in the attributes, and in what the component or the record's item gets. */
  path: string[];
}

const knownSlots = new WeakMap<LibraryComponentManifest, readonly Slot[]>();

/** Those of the component itself first. */
export function slotsOf(manifest: LibraryComponentManifest): readonly Slot[] {
  const slots = knownSlots.get(manifest) ?? findSlots(manifest);
  knownSlots.set(manifest, slots);
  return slots;
}

function findSlots({ props = [], childComponents = [] }: LibraryComponentManifest): Slot[] {
  return [
    ...props.map((property) => ({
      property,
      roles: rolesOf(property),
      list: listOf(property),
      path: [property.name],
    })),
    ...childComponents.flatMap((child) =>
      (child.props ?? []).map((property) => ({
        property,
        roles: rolesOf(property),
        child: child.name,
        list: listOf(child),
        path: [child.name, property.name],
      })),
    ),
  ];
}

const rolesOf = ({ role = [] }: PropDeclaration | ChildDeclaration): PropRole[] => [role].flat();

const listOf = (declaration: PropDeclaration | ChildDeclaration): string | undefined =>
  rolesOf(declaration).includes('listItem') ? declaration.reference : undefined;

/** The key under which the store keeps a form value of a library component. */
export const formValueKey = (objectId: string, { path }: Slot): string =>
  [objectId, ...path].join('.');
