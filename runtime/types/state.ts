import type { LocationRecord, StoredCollection, StoredRecord } from './records';

export interface DataState {
  /** Binding id to route-parameter key to the list fetched for them. */
  collections: Record<string, Record<string, StoredCollection>>;
  pagination: Record<string, never>;
  /** Table id to record key to record. */
  tables: Record<string, Record<string, StoredRecord>>;
  errors: Record<string, never>;
}

export interface AuthState {
  /** Datasource id to session token. */
  tokens: Record<string, string>;
  restartComplete: boolean;
  userUsedTemporaryLogin: boolean;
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

export interface FormInputsState {
  values: Record<string, unknown>;
  defaultValues: Record<string, unknown>;
}

export interface ToastMessage {
  id: number;
  body: string;
}

export interface ToastsState {
  toast: ToastMessage | null;
}

export interface RandomNumber {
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

/** Screen id to the measured tree of a responsive screen. */
export type PushTreeState = Record<string, unknown>;

/** Addresses of the pictures that have been shown in this run. */
export interface ImagesState {
  imagesLoaded: Set<string>;
}

export interface RootState {
  data: DataState;
  auth: AuthState;
  notifications: NotificationsState;
  formInputs: FormInputsState;
  toasts: ToastsState;
  random: RandomState;
  location: LocationState;
  pushTreeMap: PushTreeState;
  images: ImagesState;
}
