import type { TextStyle } from 'react-native';

/** Runs an action group; resolves to false when the group did not run to its end. */
export type Action = (...args: unknown[]) => Promise<unknown>;

/** A stored value and what writes a new one; the write resolves to false when it was refused. */
export interface AutosaveInput<Value> {
  value?: Value;
  onChange?(value: Value): Promise<unknown>;
}

/** The text styles that the screen's author chose, by the name of the text. */
export type TextStyles<Name extends string> = { [name in Name]?: TextStyle };

export interface Fonts {
  body: string;
  heading: string;
}

export type GetFlags = () => { hasUpdatedLoadingStates?: unknown };

/** What every component receives beside its own properties. */
export interface HostProps {
  _fonts?: Fonts;
  /** The size that the component has in the design. */
  _width?: number;
  _height?: number;
  getFlags?: GetFlags;
}

/** One record of a list, with what the component shows of it. */
export interface ListItem {
  id: string | number;
  _meta?: { record?: Record<string, unknown> };
}

/** A picture as the toolkit takes it: an address, a packaged picture, or several sizes of one. */
export type ImageSource = { uri: string } | number | string | ImageSource[] | null;
