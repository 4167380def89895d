import type { ActionType, AuthType, Transition } from '../constants';
import type { Binding, Source } from './binding';

/** A field to write, and what to write there. */
export interface ActionField {
  fieldId: string;
  source?: Source;
  /** Of an uploaded file: the name that it had on the device, and its size in bytes. */
  fileName?: string;
  size?: number;
}

/** What any action can say, whatever it does. */
interface SharedOptions {
  /** Must hold for the action to run. */
  conditional?: Binding;
  /** The group goes on when the action fails. */
  mayFail?: boolean;
}

interface RecordOptions {
  datasourceId?: string;
  tableId?: string;
  fields?: ActionField[];
}

/** Two records, and the field of the first one that holds the second. */
interface AssociationOptions {
  object1?: Source;
  object2?: Source;
  fieldId?: string;
  /** In place of the record that `object1` is bound to. */
  objectId?: string | number;
}

interface OutsideRequestOptions {
  datasourceId?: string;
  params?: Record<string, Source>;
}

/** An action that a service runs, and the values that it gets by name. */
interface ServiceActionOptions {
  customActionId?: string;
  source?: Record<string, Source>;
}

type NoOptions = Record<never, never>;

/** What each type of action takes. */
interface OptionsByType {
  navigate: { target?: string; transition?: Transition; params?: Record<string, Source> };
  createObject: RecordOptions & {
    /** The record is deleted again if the group does not lead to the screen that completes it. */
    isDraft?: boolean;
  };
  updateObject: RecordOptions & {
    /** The record to write, or its id. */
    bindingId?: Source;
    objectId?: string | number;
    /** Not kept for later when there is no connection. */
    isNowOrNever?: boolean;
    /** Nobody has tapped for it: a failure is not told. */
    isQuiet?: boolean;
    /** Its links complete an earlier one: they are sent until the service has answered them for good. */
    mustArrive?: boolean;
  };
  deleteObject: { bindingId?: Source };
  createAssociation: AssociationOptions;
  deleteAssociation: AssociationOptions;
  externalLink: { url?: Source; useSystemBrowser?: boolean };
  pushNotification: {
    /** A list of users, or one of them. */
    audience?: Source;
    title?: Source;
    body?: Source;
    /** What a tap on the message opens, in this app or in another one. */
    screenId?: string | { appId: string; screenId: string };
    params?: Record<string, Source>;
    /** What people read when nobody could be told. */
    errorMessage?: string;
    /** Of what somebody has done: it is sent until it arrives, and they need not know. */
    isNotice?: boolean;
  };
  notificationPermission: NoOptions;
  locationPermission: NoOptions;
  authenticate: {
    datasourceId?: string;
    authType?: AuthType;
    email?: Source;
    username?: Source;
    password?: Source;
    errorMessage?: string;
  };
  signup: RecordOptions & { errorMessage?: string };
  logout: NoOptions;
  forgotPassword: NoOptions;
  share: { source?: Source };
  setInputValue: { inputId?: string; source?: Source };
  custom: ServiceActionOptions;
  callApi: OutsideRequestOptions & { endpoint?: { collectionId?: string; endpointId?: string } };
  authenticateApi: OutsideRequestOptions;
  signupApi: OutsideRequestOptions;
  authenticateExternal: ServiceActionOptions;
  signupExternal: ServiceActionOptions;
}

export type OptionsOf<Type extends ActionType> = OptionsByType[Type] & SharedOptions;

export type ActionRecord<Type extends ActionType = ActionType> = {
  [Each in Type]: { id: string; actionType: Each; options?: OptionsOf<Each> };
}[Type];

/** Actions that run one after another for one event. */
export interface ActionGroup {
  type?: 'action';
  id?: string;
  eventType?: 'tap';
  actions?: ActionRecord[];
}

export type ActionGroups = Record<string, ActionGroup>;

/** An attribute that points to a group of the same object. */
export interface ActionRef {
  type: 'actionRef';
  actionId: string;
}

/** A resolved value together with the input it was read from, if it was one. */
export interface SourceValue {
  inputId?: string | null;
  value: unknown;
}

/** The resolved values of one action, nested by the paths of its sources. */
export interface ActionValues {
  [key: string]: SourceValue | ActionValues | undefined;
}
