import type { ReactNode } from 'react';
import type { AppObject } from './app';
import type { StoredRecord } from './records';
import type { LayoutNode } from './screen';

/** What a parent hands to the renderer of one object. */
export interface RendererSettings {
  object: LayoutNode;
  /** Id of the record of the enclosing list row. */
  listItemId?: string | number;
  /** The object's identity in the drawn tree. */
  pushId?: string;
  /** Stands in its own place on a screen laid out by position, and not where its parent puts it. */
  isPlaced?: boolean;
  /** Given by forms to the inputs they make. */
  onEnter?(): void;
  setUploading?(uploading: boolean): void;
  /** Scrolls the screen to so many points below the top of the form. */
  scrollInForm?(distance: number): void;
}

/** What every object component receives. */
export interface BaseProps extends RendererSettings {
  app: AppObject;
  /** The object's bound value. */
  // biome-ignore lint/suspicious/noExplicitAny: as varied as the data model.
  bindingData?: any;
  /** Draws child objects; a list hands over the record of the row. */
  renderChildren(children: LayoutNode[], item?: StoredRecord): ReactNode;
  /** Draws objects that are not children: a form's fields, a reusable component's body. */
  renderObject(settings: Partial<RendererSettings> & { object: LayoutNode }): ReactNode;
  /** The object's drawn children. */
  children?: ReactNode;
}
