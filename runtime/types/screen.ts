import type { KeyboardBehavior, ObjectType, StatusBarStyle } from '../constants';
import type { ActionGroups, ActionRef } from './actions';
import type { Binding, Source } from './binding';
import type { LibraryComponentManifest } from './manifest';
import type { Route } from './route';

/** A flex style that is applied whole. */
export interface NodeLayout {
  flex?: number;
  flexGrow?: number;
  flexBasis?: number;
  flexShrink?: number;
  marginTop?: number;
  marginLeft?: number;
  marginRight?: number;
  marginBottom?: number;
  paddingTop?: number;
  paddingLeft?: number;
  paddingRight?: number;
  paddingBottom?: number;
  minWidth?: number;
  minHeight?: number;
  maxWidth?: number;
  height?: number | string;
  zIndex?: number;
}

/** An object's settings. Drawing resolves the colour and font tokens in place. */
// biome-ignore lint/suspicious/noExplicitAny: each component narrows the settings it declares.
export type Attributes = Record<string, any>;

/** A node of a layout tree: a container or an object. */
export interface LayoutNode {
  id: string;
  type: ObjectType;
  layout?: NodeLayout;
  children?: LayoutNode[];
  attributes?: Attributes;
  actions?: ActionGroups;
  /** Never drawn. */
  hidden?: boolean;
  /** An older form of a tap that only navigates. */
  link?: Route;
  /** Paths, from "attributes.", at which a library component's attributes hold an `actionRef`. */
  actionRefs?: string[];
  /** Describes a library component that the app's manifests leave out. */
  libraryComponentManifest?: LibraryComponentManifest;
  /** The record that a form edits or creates, or the records of a list. */
  dataBinding?: FormBinding | Binding;
}

export interface FormBinding {
  id?: string;
  type?: 'binding';
  source: 'new' | 'signup' | 'login' | Source;
  [key: string]: unknown;
}

/** A flat copy of an object, as the searches over a screen's objects read it. */
export interface ScreenObject {
  id: string;
  type: ObjectType;
  attributes?: Attributes;
  libraryName?: string;
  componentName?: string;
  // biome-ignore lint/suspicious/noExplicitAny: built-in types carry their settings at the top level.
  [key: string]: any;
}

export interface ScreenDefinition {
  id: string;
  name: string;
  layout: { body: LayoutNode[]; fixed: LayoutNode[] };
  objects: ScreenObject[];
  dataBindings: Record<string, Binding | FormBinding>;
  /** Object id to the object's groups, read to plan the data that actions need. */
  actions: Record<string, ActionGroups>;
  componentActions: ActionGroups;
  onVisit: ActionRef | null;
  statusBarStyle?: StatusBarStyle;
  keyboardBehavior?: KeyboardBehavior;
  backgroundColor?: string;
  backgroundImage?: string;
  backgroundSize?: string;
  backgroundPositionX?: string;
  backgroundPositionY?: string;
  /** "0.3" selects the responsive layout, everything else the flex layout. */
  layoutVersion?: string;
  reverseScroll?: boolean;
  width?: number;
  height?: number;
}
