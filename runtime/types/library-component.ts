/** What the host of a library component hands to it. */

import type { TextStyle } from 'react-native';
import type { DeviceType } from '../constants';
import type { Flags } from './app';
import type { LayoutGuides } from './services';

/** Beside the component's own properties. All are optional, so that a component can be drawn alone. */
export interface HostProps {
  appId?: string;
  /** The screen is on top and its data have been fetched. */
  active?: boolean;
  topScreen?: boolean;
  /** Of whoever is signed in; for the one library that acts at a service of its own. */
  authToken?: string | null;
  _fonts?: Fonts;
  /** The size that the component has in the design. */
  _width?: number;
  _height?: number;
  /** What the signed-in user has stored for the library. */
  _getUserValue?(key: string): Promise<unknown>;
  _setUserValue?(key: string, value: unknown): Promise<unknown>;
  _setScrollEnabled?(enabled: boolean): void;
  getFlags?(): Flags;
  /** The screen places its objects by position. */
  isResponsiveComponent?: boolean;
  isPreviewer?: boolean;
  _deviceType?: DeviceType;
  _screenHeight?: number;
  _screenWidth?: number;
  _layoutGuides?: LayoutGuides;
}

export interface Fonts {
  body: string;
  heading: string;
}

/** In place of an action: runs its group, and resolves to false when that did not run to its end. */
export type RunAction = (...args: unknown[]) => Promise<unknown>;

/** What comes with a group outside of lists, for a component that runs it without a tap. */
export interface UntappedGroup {
  /** The object on the screen: it stays the same when the component is drawn anew. */
  objectId: string;
  /** The group opens another screen. */
  hasLink: boolean;
  /** Runs the group, unless it has run since the screen was opened. */
  once: RunAction;
  /** The component's properties by now: those of a covered screen stay as they were. */
  latestProps(): Record<string, unknown>;
}

/** In place of an "autosaveInput": the stored value, and what writes a new one or resolves to false. */
export interface AutosaveInput<Value> {
  value?: Value;
  onChange?(value: Value): Promise<unknown>;
}

/** The text styles that the screen's author chose, by the name of the text. */
export type TextStyles<Name extends string> = { [name in Name]?: TextStyle };

/** One record of a list, with what the component shows of it. */
export interface ListItem {
  id: string | number;
  _meta?: { record?: Record<string, unknown> };
}

/** A picture at an address, in one size. */
export interface SizedImage {
  uri: string;
  width?: number;
  height?: number;
  filename?: string;
  size?: number;
  cache?: 'force-cache';
  metadata?: { blurHash?: string; [key: string]: unknown };
}

/** A picture as the toolkit takes it: an address, a packaged picture, or several sizes of one. */
export type ImageSource = SizedImage | SizedImage[] | number | string | null;
