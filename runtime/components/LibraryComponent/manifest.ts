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

export function hasRole(record: { role?: PropRole | PropRole[] }, role: PropRole): boolean {
  return Array.isArray(record.role) ? record.role.includes(role) : record.role === role;
}

/** Whether a property or child exists once for each record of a list property. */
export const belongsToList = (declaration: PropDeclaration | ChildDeclaration): boolean =>
  hasRole(declaration, 'listItem') && Boolean(declaration.reference);

/** The key under which the store keeps a form value of a library component. */
export const formValueKey = (objectId: string, name: string, child?: string): string =>
  [objectId, ...(child ? [child] : []), name].join('.');
