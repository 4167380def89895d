import type { LocationRecord, PendingChange, StoredCollection, StoredRecord } from './records';

/** Table id to record key to record. */
export type RecordTables = Record<string, Record<string, StoredRecord>>;

export interface DataState {
  /** Binding id to route-parameter key to the list fetched for them. */
  collections: Record<string, Record<string, StoredCollection>>;
  pagination: Record<string, never>;
  /** What the app shows: the records as the service sent them, under the unanswered writes. */
  tables: RecordTables;
  errors: Record<string, never>;
  /** The same records without the unanswered writes; absent while there are none. */
  savedTables?: RecordTables;
  pendingChanges?: PendingChange[];
  /** Table id to the keys of the records that this device has deleted: no older answer brings them back. */
  deleted?: Record<string, (string | number)[]>;
}

export interface AuthState {
  /** Datasource id to session token. */
  tokens: Record<string, string>;
  restartComplete: boolean;
  /** A new password is to be asked for in this run. */
  userUsedTemporaryLogin: boolean;
  /** Until a new password is set, over restarts: the temporary one stops working. */
  hasTemporaryPassword: boolean;
  /** By the person's own doing, as opposed to a session that has ended by itself. */
  hasLoggedOut: boolean;
}

export interface InAppNotification {
  id: number;
  title?: string;
  body?: string;
}

export interface NotificationsState {
  notification: InAppNotification | null;
  callback: (() => void) | null;
}

/** What people have entered on one opening of a screen, by the keys of the inputs. */
export interface Inputs {
  values: Record<string, unknown>;
  /**
   * What each input was filled with last, or what was sent of it last. Whatever differs from it has been
   * entered, and is still to be sent.
   */
  defaultValues: Record<string, unknown>;
  /** The inputs whose values were entered before the app was started again, and not changed since. */
  restored?: Record<string, true>;
  /** The upload that was started last for each input; absent until the first one. */
  uploads?: Record<string, number>;
}

/** Opening id to its inputs, from the first entry until the screen is closed. */
export type FormInputsState = Record<string, Inputs>;

export interface ToastMessage {
  id: number;
  body: string;
  /** What was tapped for the thing that could not be done. */
  control?: string;
  /** Unless whoever has tapped it types elsewhere by now. */
  closeKeyboard?(): void;
}

export interface ToastsState {
  toast: ToastMessage | null;
}

interface RandomNumber {
  id: string;
  componentId: string;
  value: number;
}

export interface RandomState {
  numbers: RandomNumber[];
}

export interface LocationState {
  location?: LocationRecord;
  code?: number;
  message?: string;
}

/** Addresses of the pictures that have been shown in this run. */
export interface ImagesState {
  imagesLoaded: Set<string>;
}

/** Absent until the app has begun to tell the time. */
export interface ClockState {
  /** Minutes since 1970. */
  minute?: number;
}

export interface RootState {
  data: DataState;
  auth: AuthState;
  notifications: NotificationsState;
  formInputs: FormInputsState;
  toasts: ToastsState;
  random: RandomState;
  location: LocationState;
  images: ImagesState;
  clock: ClockState;
}
