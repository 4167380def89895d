import type {
  DeviceType,
  KeyboardBehavior,
  ObjectType,
  StatusBarStyle,
  VerticalPositioning,
} from '../constants';
import type { ActionGroups, ActionRef } from './actions';
import type { Binding, Source } from './binding';
import type { LibraryComponentManifest } from './manifest';
import type { Route } from './route';

/**
 * A flex style that is applied whole. On a screen that places its objects by position it says where an
 * object stands in the box of its parent: numbers are points, texts such as "50%" parts of the parent.
 */
export interface NodeLayout {
  top?: Extent;
  left?: Extent;
  right?: Extent;
  bottom?: Extent;
  width?: Extent;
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
  height?: Extent;
  zIndex?: number;
}

export type Extent = number | string;

/** An object's settings. Drawing resolves the colour and font tokens in place. */
// biome-ignore lint/suspicious/noExplicitAny: each component narrows the settings it declares.
export type Attributes = Record<string, any>;

/** How an object stands on a screen that places its objects by position. */
export interface Placement {
  /** What is fixed on scroll keeps its place, whatever grows above it. */
  responsivity?: { verticalPositioning?: VerticalPositioning };
  /** The narrowest and the widest that the object gets, and where it then stands. */
  buildLayoutMetadata?: WidthLimits;
  /** Without it, a child moves what begins below it and shares some of its width. */
  pushGraph?: PushGraph;
}

interface WidthLimits {
  minwidth?: number;
  minwidthLeft?: string;
  minwidthMarginLeft?: number;
  maxwidth?: number;
  maxwidthLeft?: string;
  maxwidthMarginLeft?: number;
}

/** How an object differs on one kind of device. It counts where the attribute "shared" says false. */
export interface DeviceVariant extends Placement {
  /** Laid over those of the object. */
  attributes?: Attributes;
  /** In place of the object's own, as a whole. */
  layout?: NodeLayout;
}

/** Which of an object's children move others when their height changes. */
export interface PushGraph {
  nodeIds: string[];
  edges: { startNodeId: string; endNodeId: string }[];
}

/** A node of a layout tree: a container or an object. */
export interface LayoutNode extends Placement, Partial<Record<DeviceType, DeviceVariant>> {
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
  /** "0.3" places the objects by position, which only the sampler does; everything else by flex styles. */
  layoutVersion?: string;
  reverseScroll?: boolean;
  /** The size that a screen placed by position was designed in. */
  width?: number;
  height?: number;
}
