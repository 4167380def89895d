/**
 * The vocabulary that the app definition and the runtime share. The definition stores the texts,
 * the runtime compares them with the members; texts are distinct within their set only.
 */

/** Turns a set into the union of its texts. */
type ValueOf<T> = T[keyof T];

export const objectTypes = {
  LABEL: 'label',
  SECTION: 'section',
  LINE: 'line',
  ELLIPSE: 'ellipse',
  SHAPE: 'shape',
  IMAGE: 'image',
  VIDEO: 'video',
  WEB_VIEW: 'webView',
  WRAPPER: 'wrapper',
  ROW: 'row',
  COLUMN: 'column',
  ROW_SPACER: 'rowSpacer',
  COLUMN_SPACER: 'columnSpacer',
  GROUP: 'group',
  LIST: 'list',
  LIST_ITEM: 'listItem',
  TABLE: 'table',
  LAYOUT_SECTION: 'layoutSection',
  COMPONENT_INSTANCE: 'componentInstance',
  LIBRARY_COMPONENT: 'libraryComponent',
  INPUT: 'input',
  SELECT: 'select',
  FORM: 'form',
  LOCATION_INPUT: 'location-input',
  DATE_PICKER: 'date-picker',
  IMAGE_UPLOAD: 'imageUpload',
  FILE_UPLOAD: 'fileUpload',
  CHECKBOX: 'checkbox',
} as const;
export type ObjectType = ValueOf<typeof objectTypes>;

export const actionTypes = {
  NAVIGATE: 'navigate',
  CREATE_OBJECT: 'createObject',
  UPDATE_OBJECT: 'updateObject',
  DELETE_OBJECT: 'deleteObject',
  CREATE_ASSOCIATION: 'createAssociation',
  DELETE_ASSOCIATION: 'deleteAssociation',
  EXTERNAL_LINK: 'externalLink',
  PUSH_NOTIFICATION: 'pushNotification',
  NOTIFICATION_PERMISSION: 'notificationPermission',
  LOCATION_PERMISSION: 'locationPermission',
  AUTHENTICATE: 'authenticate',
  SIGNUP: 'signup',
  LOGOUT: 'logout',
  FORGOT_PASSWORD: 'forgotPassword',
  SHARE: 'share',
  SET_INPUT_VALUE: 'setInputValue',
  CUSTOM: 'custom',
  CALL_API: 'callApi',
  AUTHENTICATE_API: 'authenticateApi',
  SIGNUP_API: 'signupApi',
  AUTHENTICATE_EXTERNAL: 'authenticateExternal',
  SIGNUP_EXTERNAL: 'signupExternal',
  EXTERNAL_COLLECTION_CREATE: 'externalCollectionCreate',
  EXTERNAL_COLLECTION_UPDATE: 'externalCollectionUpdate',
  EXTERNAL_COLLECTION_DELETE: 'externalCollectionDelete',
} as const;
export type ReportedActionType = ValueOf<typeof actionTypes>;
/** What a screen can ask for; the types for outside collections are names in reports only. */
export type ActionType = Exclude<ReportedActionType, `externalCollection${string}`>;

/** Display names of action types in analytics events; a type without one is sent as it is. */
export const ACTION_NAMES: Partial<Record<ActionType, string>> = {};

/** How long inputs wait after a keystroke before they write, and actions before they read. */
export const DEBOUNCE_TIME = 300;

export const events = { TAP: 'tap' } as const;

export const NAVIGATION_BACK = 'navigation.back';

/** Targets of the two screens that the runtime brings itself. */
export const TARGET_FORGOT_PASSWORD = 'targetForgotPassword';
export const TARGET_RESET_PASSWORD = 'targetResetPassword';

export const transitions = {
  PUSH: 'TRANSITION_PUSH',
  MODAL: 'TRANSITION_MODAL',
  NONE: 'TRANSITION_NONE',
  SLIDE_LEFT: 'TRANSITION_SLIDE_LEFT',
  SLIDE_RIGHT: 'TRANSITION_SLIDE_RIGHT',
  SLIDE_UP: 'TRANSITION_SLIDE_UP',
  SLIDE_DOWN: 'TRANSITION_SLIDE_DOWN',
  FLOAT_LEFT: 'TRANSITION_FLOAT_LEFT',
  FLOAT_RIGHT: 'TRANSITION_FLOAT_RIGHT',
  FLOAT_UP: 'TRANSITION_FLOAT_UP',
  FLOAT_DOWN: 'TRANSITION_FLOAT_DOWN',
} as const;
export type Transition = ValueOf<typeof transitions>;

export const sourceTypes = {
  DATA: 'data',
  FIELD: 'field',
  API_FIELD: 'apiField',
  BELONGS_TO: 'belongsToRelation',
  HAS_MANY: 'hasManyRelation',
  MANY_TO_MANY: 'manyToManyRelation',
  COUNT: 'count',
  AVERAGE: 'avg',
  MAX: 'max',
  MIN: 'min',
  SUM: 'sum',
  MIN_MAX: 'minMax',
  INPUT: 'input',
  DEVICE_LOCATION: 'deviceLocation',
  DATETIME: 'dateTime',
  AUTOSAVE: 'autosave',
  PARAM: 'param',
  API_ENDPOINT: 'apiEndpoint',
  CUSTOM_ACTION: 'customAction',
  ACTION_ARGUMENT: 'actionArgument',
  EXTERNAL_USERS_ID: 'externalUsersId',
  EXTERNAL_USERS_TOKEN: 'externalUsersToken',
} as const;
export type SourceType = ValueOf<typeof sourceTypes>;

export const selectors = {
  CURRENT_USER: 'CURRENT_USER_SELECTOR',
  LIST_ITEM: 'LIST_ITEM_SELECTOR',
  ROUTE_PARAM: 'ROUTE_PARAM_SELECTOR',
  SELECT_VALUE: 'SELECT_VALUE_SELECTOR',
  CREATED_OBJECT: 'CREATED_OBJECT',
} as const;
export type SelectorType = ValueOf<typeof selectors>;

export const bindingTypes = {
  VISIBILITY: 'visibility',
  LIBRARY_PROP: 'libraryProp',
  LIST: 'list',
  SET_TEXT: 'setText',
  SET_IMAGE: 'setImage',
  SET_DATE: 'setDate',
  SET_URI: 'setUri',
} as const;
export type BindingType = ValueOf<typeof bindingTypes>;

export const comparators = {
  EQUAL: '==',
  NOT_EQUAL: '!=',
  GREATER_THAN: '>',
  GREATER_THAN_OR_EQUAL: '>=',
  LESS_THAN: '<',
  LESS_THAN_OR_EQUAL: '<=',
  BETWEEN: 'between',
  DISTANCE_LESS_THAN: 'distanceLessThan',
  DISTANCE_GREATER_THAN: 'distanceGreaterThan',
  TRUE: 'true',
  FALSE: 'false',
  CONTAINS: 'contains',
  LIST_CONTAINS: 'listContains',
  LIST_NOT_CONTAINS: 'listNotContains',
  EMPTY: 'empty',
  NOT_EMPTY: 'notEmpty',
} as const;
export type Comparator = ValueOf<typeof comparators>;

export const comparatorDistanceUnits = { MILES: 'miles', KILOMETERS: 'kilometers' } as const;

export const dataTypes = {
  OBJECT: 'object',
  TEXT: 'text',
  LIST: 'list',
  DATE: 'date',
  DATE_ONLY: 'dateOnly',
  LOCATION: 'location',
  IMAGE: 'image',
  NUMBER: 'number',
  BOOLEAN: 'boolean',
  PASSWORD: 'password',
  FILE: 'file',
  VIDEO: 'video',
} as const;
export type DataType = ValueOf<typeof dataTypes>;

/** The shapes in which a table shows pictures. */
export const imageRatios = {
  CIRCLE: 'circle',
  SQUARE: 'square',
  PORTRAIT: 'portrait',
  LANDSCAPE: 'landscape',
} as const;

export const sortDirections = { ASC: 'asc', DESC: 'desc' } as const;
export type SortDirection = ValueOf<typeof sortDirections>;

export const numberFormats = {
  COMMAS: 'commas',
  CURRENCY: 'currency',
  ABBREVIATED: 'abbreviated',
  ABBREVIATED_CURRENCY: 'abbreviatedCurrency',
} as const;
export type NumberFormat = ValueOf<typeof numberFormats>;

export const formatters = {
  date: {
    ABSOLUTE_DATETIME: 'absoluteDatetime',
    ABSOLUTE_DATE: 'absoluteDate',
    RELATIVE: 'relativeDate',
    RELATIVE_SHORT: 'relativeShort',
    TIME: 'time',
    ISO: 'iso',
    UNIVERSAL_DATE: 'universalDate',
    DAY_NUMBER: 'dayNumber',
    MONTH_NUMBER: 'monthNumber',
    MONTH_NAME_SHORT: 'monthNameShort',
    MONTH_NAME_LONG: 'monthNameLong',
    WEEK_DAY_SHORT: 'weekDayShort',
    WEEK_DAY_LONG: 'weekDayLong',
    YEAR_NUMBER_SHORT: 'yearNumberShort',
    YEAR_NUMBER_LONG: 'yearNumberLong',
  },
  dateOnly: {
    RELATIVE: 'dateOnlyRelative',
    ABSOLUTE_DATE: 'dateOnlyAbsoluteDate',
    ISO: 'dateOnlyIso',
    UNIVERSAL_DATE: 'dateOnlyUniversalDate',
    DAY_NUMBER: 'dateOnlyDayNumber',
    MONTH_NUMBER: 'dateOnlyMonthNumber',
    MONTH_NAME_SHORT: 'dateOnlyMonthNameShort',
    MONTH_NAME_LONG: 'dateOnlyMonthNameLong',
    WEEK_DAY_SHORT: 'dateOnlyWeekDayShort',
    WEEK_DAY_LONG: 'dateOnlyWeekDayLong',
    YEAR_NUMBER_SHORT: 'dateOnlyYearNumberShort',
    YEAR_NUMBER_LONG: 'dateOnlyYearNumberLong',
  },
} as const;
export type DateFormat = ValueOf<typeof formatters.date> | ValueOf<typeof formatters.dateOnly>;

export const statusBarStyles = {
  HIDDEN: 'hidden',
  DARK_CONTENT: 'dark',
  LIGHT_CONTENT: 'light',
} as const;
export type StatusBarStyle = ValueOf<typeof statusBarStyles>;

/** Screens hold "default", which no member names: they draw without keyboard avoidance. */
export const keyboardBehaviors = { AVOID: 'avoid' } as const;
export type KeyboardBehavior = ValueOf<typeof keyboardBehaviors> | 'default';

export const borderStyles = { SOLID: 'solid', NONE: 'none' } as const;
export type BorderStyle = ValueOf<typeof borderStyles>;

export const backgroundStyles = { COLOR: 'color', NONE: 'none', IMAGE: 'image' } as const;

export const imageTypes = {
  UPLOADED: 'uploaded',
  DYNAMIC: 'dynamic',
  INTERNAL: 'internal',
} as const;

export const fileTypes = { UPLOADED: 'uploaded' } as const;

export const inputTypes = {
  DEFAULT: 'default',
  EMAIL: 'email',
  PASSWORD: 'password',
  NUMBER: 'number',
  LOWERCASE: 'lowercase',
} as const;
export type InputType = ValueOf<typeof inputTypes>;

export const locationTypes = { CUSTOM: 'custom', DEVICE: 'device', DATABASE: 'database' } as const;

/** Ids of the users table's built-in fields that forms look for. */
export const fields = { EMAIL: 'email', USERNAME: 'username' } as const;

export const authTypes = { EMAIL: 'email', USERNAME: 'username' } as const;
export type AuthType = ValueOf<typeof authTypes>;

export const listTypes = { GRID: 'grid' } as const;

export const responsivePositioningOptions = { FIXED_ON_SCROLL: 'FIXED_ON_SCROLL' } as const;
export type VerticalPositioning = ValueOf<typeof responsivePositioningOptions>;

/**
 * Whether an object in a place of its own gets higher with what it stands in, as what lies behind the texts of
 * a card does. Whoever writes such places down and whoever draws them go by this.
 */
export const followsParent = ({
  top,
  bottom,
  height,
}: {
  top?: unknown;
  bottom?: unknown;
  height?: unknown;
} = {}): boolean =>
  typeof height === 'string' || (height === undefined && top !== undefined && bottom !== undefined);

export const endpointTypes = {
  LIST: 'list',
  DETAIL: 'detail',
  CREATE: 'create',
  UPDATE: 'update',
  DELETE: 'delete',
} as const;
export type EndpointType = ValueOf<typeof endpointTypes>;

export const httpMethods = {
  GET: 'get',
  POST: 'post',
  PUT: 'put',
  PATCH: 'patch',
  DELETE: 'delete',
} as const;
export type HttpMethod = ValueOf<typeof httpMethods>;

export const defaultMethods: Record<EndpointType, HttpMethod> = {
  list: 'get',
  detail: 'get',
  create: 'post',
  update: 'put',
  delete: 'delete',
};

/** Widths in points from which a window counts as a tablet's or a desktop's. */
export const visibility = { MOBILE_BREAKPOINT: 768, TABLET_BREAKPOINT: 1025 } as const;

/** Vocabulary that nothing here uses: keep it, but build nothing for it. */
export const imageShapes = {
  CIRCLE: 'circle',
  SQUARE: 'square',
  PORTRAIT: 'portrait',
  LANDSCAPE: 'landscape',
} as const;

export const deviceTypes = { MOBILE: 'mobile', TABLET: 'tablet', DESKTOP: 'desktop' } as const;
export type DeviceType = ValueOf<typeof deviceTypes>;

/** Rows that one page of a list holds. */
export const PAGE_SIZE = 20;

/** How often a live binding of the screen on top is fetched again, in milliseconds. */
export const POLL_INTERVAL = 10000;

/** How long a screen takes to come in, in milliseconds. */
export const MOVE_DURATION = 300;

/** After what time something that has failed is tried again, in milliseconds. */
export const RETRY_INTERVAL = 10_000;
