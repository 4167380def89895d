import { type ActionType, actionTypes, listTypes, objectTypes, sourceTypes } from '../../constants';
import { isPlacedScreen } from '../../layout/positions';
import type { ActionGroup, ActionRecord, LayoutNode, ScreenDefinition } from '../../types';
import { someMap, type ValueMap } from '../../values/maps';

/** What the runtime has to know of a screen before it fetches for it and draws it. */

const DATA_ACTIONS: ActionType[] = [
  actionTypes.CREATE_OBJECT,
  actionTypes.UPDATE_OBJECT,
  actionTypes.DELETE_OBJECT,
  actionTypes.CREATE_ASSOCIATION,
  actionTypes.DELETE_ASSOCIATION,
  actionTypes.AUTHENTICATE,
  actionTypes.LOGOUT,
  actionTypes.SIGNUP,
  actionTypes.SET_INPUT_VALUE,
  actionTypes.CUSTOM,
];

/** An action after which the screen may show something else. */
const isDataAction = ({ actionType }: ActionRecord) => DATA_ACTIONS.includes(actionType);

export const hasDataAction = ({ actions = [] }: ActionGroup): boolean => actions.some(isDataAction);

/** The group that runs whenever the screen is opened or come back to. */
export function getOnVisitGroup({
  onVisit,
  componentActions,
}: ScreenDefinition): ActionGroup | undefined {
  return onVisit ? componentActions?.[onVisit.actionId] : undefined;
}

export const isListObject = ({ type, attributes }: LayoutNode): boolean =>
  type === objectTypes.LIST && attributes?.listType !== listTypes.GRID;

/** A screen that is one long list is drawn as such. */
export function isListView(screen: ScreenDefinition): boolean {
  const children = screen.layout.body[0]?.children ?? [];
  return children.filter(isListObject).length === 1 && !isPlacedScreen(screen);
}

/** Elastic gaps and objects of a body share what a tall window has left. */
export const fillsWindow = ({ layout }: ScreenDefinition): boolean =>
  Boolean(
    layout.body[0]?.children?.some(
      (child) => child.type === objectTypes.COLUMN_SPACER || child.layout?.flexGrow,
    ),
  );

/** Whether a binding, a place search or a form field of the screen needs to know where the device is. */
export const screenUsesLocation = findOnce(
  ({ dataBindings, objects }) =>
    someMap(dataBindings, ({ type }) => type === sourceTypes.DEVICE_LOCATION) ||
    someMap(objects, usesPlaces),
);

/** Whether an input takes the focus by itself. */
export const hasAutoFocus = findOnce(({ layout }) =>
  someMap(layout, ({ autoFocus }) => Boolean(autoFocus)),
);

/** A definition stays as it is, so one search through it is enough. */
function findOnce(search: (screen: ScreenDefinition) => boolean) {
  const found = new WeakMap<ScreenDefinition, boolean>();
  return (screen: ScreenDefinition): boolean => {
    const result = found.get(screen) ?? search(screen);
    found.set(screen, result);
    return result;
  };
}

function usesPlaces({ type, fields }: ValueMap): boolean {
  if (type === objectTypes.LOCATION_INPUT) return true;
  return (
    type === objectTypes.FORM &&
    Array.isArray(fields) &&
    fields.some((field) => field?.type === 'location')
  );
}
