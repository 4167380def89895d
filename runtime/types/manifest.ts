export type PropRole = 'listItem' | 'autosaveInput' | 'formValue';

export type PropType =
  | 'text'
  | 'number'
  | 'boolean'
  | 'color'
  | 'icon'
  | 'image'
  | 'file'
  | 'video'
  | 'list'
  | 'action'
  | 'condition';

/** The default text style of a text property; its keys decide which overrides take effect. */
export interface PropStyles {
  color?: string;
  fontSize?: number;
  fontFamily?: string;
  fontWeight?: string;
  textAlignment?: string;
}

export interface PropDeclaration {
  name: string;
  type: PropType;
  role?: PropRole | PropRole[];
  /** With the role "listItem": the list property to whose records the value belongs. */
  reference?: string;
  /** The value comes from the library globals, not from the object's attributes. */
  global?: boolean;
  styles?: PropStyles;
  /** What a component passes when it fires the action, in order. */
  arguments?: { type: string; displayName: string }[];
}

export interface ChildDeclaration {
  name: string;
  displayName: string;
  role?: 'listItem';
  reference?: string;
  props: PropDeclaration[];
}

/** What a library component takes, and how the host fills it. */
export interface LibraryComponentManifest {
  displayName: string;
  props: PropDeclaration[];
  childComponents?: ChildDeclaration[];
  /** The object's height is handed to the component; otherwise it sizes itself. */
  resizeY?: boolean;
  auth?: { config?: Record<string, unknown>; mapping?: Record<string, unknown> };
}

/** Library name to component name to manifest. */
export type ManifestMap = Record<string, Record<string, LibraryComponentManifest>>;
