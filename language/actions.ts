import {
  type ActionType,
  actionTypes,
  dataTypes,
  NAVIGATION_BACK,
  type Transition,
  transitions,
} from '../runtime/constants';
import type { ActionField, OptionsOf, Source } from '../runtime/types';
import type { ScreenIdentity, Step, Steps } from './define';
import type { Chain, HostedData } from './sources';
import { bound, type Comparison, type Piece, text } from './values';

export type { Step };

/**
 * What happens on a tap. A group reads from top to bottom and stops at the first step that fails, so
 * records are written first, then people are notified, then the screen changes:
 *
 *     run(update(own(), { [users.currentlyOpen]: true }), push({ ... }), go(SCREENS.vendorHome))
 */
export const run = (...actions: Step[]): Steps => ({ type: 'steps', actions });

/** Gives a group the id under which it is stored. */
export const named = (id: string, steps: Steps): Steps => ({ ...steps, id });

const step = <Type extends ActionType>(
  actionType: Type,
  options: OptionsOf<Type> = {},
): Step<Type> => ({ actionType, options });

/**
 * Opens a screen. There, `routeRecord` reads the record of the row that was tapped, and of any other
 * table the record that this screen was given.
 */
export const go = ({ id }: ScreenIdentity, transition: Transition = transitions.PUSH) =>
  step(actionTypes.NAVIGATE, { target: id, transition });

export const openModal = (screen: ScreenIdentity) => go(screen, transitions.MODAL);
/** Changes the screen without a movement, as tabs do. */
export const switchTo = (screen: ScreenIdentity) => go(screen, transitions.NONE);

export const back = () => step(actionTypes.NAVIGATE, { target: NAVIGATION_BACK });

export const openLink = (url: Source, { inApp = false } = {}) =>
  step(actionTypes.EXTERNAL_LINK, { url, ...(!inApp && { useSystemBrowser: true }) });

export const call = (phoneNumber: Chain) => openLink(text('tel:', phoneNumber));

type Values = Record<string, Source>;

const fieldsOf = (values: Values): ActionField[] =>
  Object.entries(values).map(([fieldId, source]) => ({ fieldId, source }));

/** Makes the step that creates a record: `export const create = createIn(datasources)`. */
export const createIn = (data: HostedData) => (tableId: string, values: Values) =>
  step(actionTypes.CREATE_OBJECT, {
    datasourceId: Object.keys(data)[0],
    tableId,
    fields: fieldsOf(values),
  });

export const update = (record: Chain, values: Values) =>
  step(actionTypes.UPDATE_OBJECT, { bindingId: record, fields: fieldsOf(values) });

export const remove = (record: Chain) => step(actionTypes.DELETE_OBJECT, { bindingId: record });

export const logOut = () => step(actionTypes.LOGOUT);
export const forgotPassword = () => step(actionTypes.FORGOT_PASSWORD);
export const askForLocation = () => step(actionTypes.LOCATION_PERMISSION);
export const askForNotifications = () => step(actionTypes.NOTIFICATION_PERMISSION);

/** A step that is passed over while the comparison does not hold. */
export const when = <Type extends ActionType>(
  value: Source,
  comparison: Comparison,
  { actionType, options }: Step<Type>,
): Step<Type> => ({
  actionType,
  options: { ...options, conditional: { ...bound(value), ...comparison } },
});

/** A write that means nothing later, as that of an opening hour: it is not kept for when there is a connection. */
export const nowOrNever = (write: Step<'updateObject'>): Step<'updateObject'> => ({
  ...write,
  options: { ...write.options, isNowOrNever: true },
});

/** A write for which nobody has tapped: people are not told when it fails. */
export const quietly = (write: Step<'updateObject'>): Step<'updateObject'> => ({
  ...write,
  options: { ...write.options, isQuiet: true },
});

/** A link without which the one before it is half done: it is sent until the service has answered it for good. */
export const untilDone = (link: Step<'updateObject'>): Step<'updateObject'> => ({
  ...link,
  options: { ...link.options, mustArrive: true },
});

/** A step without which the others are still worth taking. If it fails, people are told all the same. */
export const attempt = <Type extends ActionType>({
  actionType,
  options,
}: Step<Type>): Step<Type> => ({ actionType, options: { ...options, mayFail: true } });

/** The created record is completed on the next screen: if people have gone elsewhere by then, it goes again. */
export const draft = (create: Step<'createObject'>): Step<'createObject'> => ({
  ...create,
  options: { ...create.options, isDraft: true },
});

export interface Push {
  /** A list of users, or one of them. */
  audience: Chain;
  title: string;
  body: Piece[];
  /** What a tap on the message opens. */
  opens: ScreenIdentity;
  /** What people read when nobody could be told. */
  errorMessage?: string;
  /** Of what somebody has done: it is sent until it arrives, and they need not know. */
  isNotice?: boolean;
}

export const push = ({ audience, title, body, opens, errorMessage, isNotice }: Push) =>
  step(actionTypes.PUSH_NOTIFICATION, {
    // The list is looked up by the id of its binding, so it needs one.
    audience: audience.dataType === dataTypes.LIST ? bound(audience) : audience,
    title,
    body: text(...body),
    screenId: opens.id,
    errorMessage,
    isNotice,
  });
