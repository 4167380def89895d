import type { ChildDeclaration, PropDeclaration, PropStyles, PropType } from '../runtime/types';

/** Words for manifests: `...colors('activeColor', 'inactiveColor')` declares two properties. */
const properties =
  (type: PropType) =>
  (...names: string[]): PropDeclaration[] =>
    names.map((name) => ({ name, type }));

export const texts = properties('text');
export const numbers = properties('number');
export const booleans = properties('boolean');
export const colors = properties('color');
export const icons = properties('icon');
export const images = properties('image');
export const lists = properties('list');
export const actions = properties('action');

/** Only what the template names can be overridden by a screen. */
export const styledText = (name: string, styles: PropStyles): PropDeclaration => ({
  name,
  type: 'text',
  styles,
});

/** Shows a stored value, and stores what the user changes it to. */
export const storedBoolean = (name: string): PropDeclaration => ({
  name,
  type: 'boolean',
  role: 'autosaveInput',
});

export const child = (
  name: string,
  displayName: string,
  props: PropDeclaration[],
): ChildDeclaration => ({ name, displayName, props });

/** Marks what exists once for each record of a list property. */
export const perRecordOf = <Declaration extends PropDeclaration | ChildDeclaration>(
  list: string,
  declarations: Declaration[],
): Declaration[] =>
  declarations.map((declaration) => ({ ...declaration, role: 'listItem', reference: list }));

/** A template of the app's two fonts; the component's own colour and size hold beside it. */
export const bodyFont: PropStyles = { fontFamily: '@body', fontWeight: '400' };
export const headingFont: PropStyles = { fontFamily: '@heading', fontWeight: '600' };
