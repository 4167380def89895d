import type { ComponentType } from 'react';
import type { AppObject, Flags } from './app';
import type { Source, StoredImage } from './binding';
import type { DataModel } from './data-model';
import type { StoredRecord } from './records';
import type { Opening, Route, RouteParams } from './route';
import type { ScreenDefinition } from './screen';
import type { RootState } from './state';
import type { RuntimeStore } from './store';

/** An image that ships inside the app (the toolkit's handle of it), or an address. */
export type AssetSource = number | string | { uri: string } | null | undefined;

export interface AssetOptions {
  /** Only the boolean true asks for the copy on the CDN. */
  preferRemoteAsset?: unknown;
  [sizing: string]: unknown;
}

/** Published by the root wrapper. */
export interface RunnerServices {
  getBaseURL(): string;
  getBaseAPIURL(): string;
  getFileUploadsBaseURL(): string | undefined;
  getImageUploadsBaseURL(): string | undefined;
  getNotificationsURL(): string;
  getAssetURL(asset: string | StoredImage | null | undefined, options?: AssetOptions): AssetSource;
  getTransitionStyle(): string | undefined;
  getDatasources(): DataModel;
  // biome-ignore lint/suspicious/noExplicitAny: every library component declares its own properties.
  getLibraryComponent(libraryName: string, componentName: string): ComponentType<any> | null;
  getStore(): RuntimeStore;
  getFlags(): Flags;
  appVersion?: string;
  disableAnalytics?: boolean;
  isPreviewer?: boolean;

  // Vocabulary that nothing here uses: keep it, but build nothing for it.
  getUploadsBaseURL(): string | undefined;
  getOffsetTop(): number;
  getWebNotificationConfig(): Record<string, unknown>;
  activeDevice?: string;
}

export interface LayoutGuides {
  top: number;
  bottom: number;
}

/** What a screen, or a list item below it, knows of the records around an object. */
export interface BindingServices {
  /** The record of the enclosing row of that list. */
  getBinding(listObjectId?: string): StoredRecord | null | undefined;
  /** "datasource id.table id" to record id, for the enclosing rows. */
  getBindings(): Record<string, string | number>;
  /** Record ids of the enclosing rows, outermost first. */
  getBindingsList(): (string | number)[];
}

export interface ScreenServices extends BindingServices {
  getParams(): RouteParams;
  /** Marks the screen for another fetch of its data. */
  setDirty(): void;
  /**
   * Waits for the records that these sources read, and asks anew for those that failed. False when they
   * cannot be had in time, which is 15 seconds unless the caller has more patience.
   */
  awaitRecords(sources: Source[], patience?: number): Promise<boolean>;
  getComponent(): ScreenDefinition | undefined;
  getLayoutGuides(): LayoutGuides;
}

/** The functions that enclosing components publish to everything drawn below them. */
export interface Services extends RunnerServices, ScreenServices {
  /** Added by the runner. */
  getApp(): AppObject;
  /**
   * Opens a screen, or goes back. Only the screen on top moves people: one that has been left meanwhile
   * opens nothing, and one that is covered closes unseen. Added by the navigator, as all that follow.
   *
   * @param from the screen that asks; without it, people are led on wherever they are
   * @returns whether they were moved
   */
  navigate(route: Route, from?: Opening): boolean;
  /** False once people have left a screen. One that others cover is open. */
  isOpen(opening: Opening): boolean;
  getDeviceId(): string | undefined;
  /** Tells which screen something stands on. */
  getOpening(): Opening;
}

/** What an action runs with: the services around its object plus what its caller adds. */
export interface ActionContext extends Services {
  /** What was tapped. Nobody has tapped for the actions of a visit. */
  control?: string;
  /** Set by a screen for its on-visit group. */
  screen?: boolean;
  getActionArguments?(index: number): unknown;
  createdObjects?: Record<string, string | number>;
  getCreatedObject?(datasourceId: string, tableId: string): string | number | undefined;
  customActionOutputs?: Record<string, unknown>;
  getCustomActionOutput?(customActionId: string, key: string): unknown;
}

/**
 * What the evaluation of a binding may read. Every entry is optional: the planner, a label and an
 * action each hand over what they have, and a missing entry makes the value absent, never an error.
 */
export interface EvaluationContext extends Partial<ActionContext> {
  state?: RootState;
  /** Milliseconds since 1970; tests hand in their own clock. */
  now?(): number;
  listItemId?: string | number;
  isAction?: boolean;
  isUploadURL?: boolean;
  parentSource?: unknown;
  authToken?: string;
  getInputValue?(inputId: string): unknown;
}
