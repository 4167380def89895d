import { dismissKeyboard } from '../../platform/keyboard';
import { logAppAction, logEvent } from '../client/analytics';
import { setCurrentLocation } from '../client/device-location';
import { RequestError } from '../client/request-error';
import { type ActionType, actionTypes, MOVE_DURATION, sourceTypes } from '../constants';
import { resetValue } from '../store/form-inputs';
import { removeToast } from '../store/toasts';
import type { ActionContext, ActionGroup, ActionRecord, Opening, RecordPlace } from '../types';
import { deepGet, someMap } from '../values/maps';
import { uploadActionArguments } from './action-arguments';
import { getLastFailure } from './control';
import { forgetCreates } from './create-keys';
import { handlers } from './handlers';
import { meetsCondition, type ReadValues, readValues } from './read-values';
import { type ActionRun, getReadInputs, type Handler, type Outcome } from './run';

/**
 * Runs the actions of a group one after another. A failure ends the group; it has told the user what he
 * must know by then.
 *
 * @param prepared by action id: what need not be read any more
 * @returns whether the group ran to its end; never rejected
 */
export async function executeAction(
  group: ActionGroup,
  context: ActionContext,
  prepared: Record<string, ReadValues> = {},
): Promise<boolean> {
  const groupRun = new GroupRun(context, prepared);
  const lastFailure = getLastFailure(context);
  try {
    const hasRun = await groupRun.run(group.actions ?? []);
    if (hasRun) {
      forgetCreates(context, group);
      if (lastFailure) context.getStore().dispatch(removeToast(lastFailure));
    }
    return hasRun;
  } catch (error) {
    console.warn('An action could not be completed:', describeFailure(error));
    return false;
  } finally {
    // Whoever is still on the screen may be typing: a visit's actions run after its fields are there.
    if (groupRun.hasLed) dismissKeyboard();
  }
}

/** Whether a group leads to another screen. */
export const hasLink = ({ actions = [] }: ActionGroup): boolean =>
  actions.some(({ actionType }) => actionType === actionTypes.NAVIGATE);

class GroupRun {
  private readonly context: ActionRun['context'];
  private readonly dispatch: ActionRun['dispatch'];
  private readonly inputsToClear: string[] = [];
  private readonly drafts: RecordPlace[] = [];
  /** The screen that the group belongs to. */
  private opening?: Opening;
  private hasNavigated = false;
  /** The group has led people on to another screen, unless they had left before. */
  hasLed = false;

  constructor(
    context: ActionContext,
    private readonly prepared: Record<string, ReadValues>,
  ) {
    const createdObjects: Record<string, string | number> = {};
    const customActionOutputs: Record<string, unknown> = {};
    this.dispatch = context.getStore().dispatch;
    this.context = {
      ...context,
      createdObjects,
      getCreatedObject: (datasourceId, tableId) => createdObjects[`${datasourceId}.${tableId}`],
      customActionOutputs,
      getCustomActionOutput: (customActionId, key) =>
        deepGet(customActionOutputs[customActionId], key.split('.')),
    };
  }

  async run(actions: ActionRecord[]): Promise<boolean> {
    // Whoever has signed in or out is led on from wherever they are by then.
    if (!actions.some(changesSession)) this.opening = this.context.getOpening();
    if (readsDeviceLocation(actions)) await this.refreshLocation();

    let hasStopped = false;
    for (const [position, action] of actions.entries()) {
      const outcome = await this.tryAction(action, actions.slice(position + 1));
      if (outcome === 'skipped') continue;
      hasStopped = outcome === 'stop';
      if (hasStopped) break;
      this.report(action);
    }
    this.clearInputs();
    return !hasStopped;
  }

  /** Whoever is being led on need not see how the fields are emptied. */
  private clearInputs(): void {
    const opening = this.context.getOpening();
    const clear = () => {
      for (const inputId of this.inputsToClear) this.dispatch(resetValue(opening, inputId));
    };
    if (this.hasLed) setTimeout(clear, MOVE_DURATION);
    else clear();
  }

  private async tryAction(action: ActionRecord, rest: ActionRecord[]): Promise<Outcome> {
    try {
      return await this.runAction(action, rest);
    } catch (error) {
      if (!action.options?.mayFail) throw error;
      console.warn('An action was left out:', describeFailure(error));
      return 'skipped';
    }
  }

  private async runAction(action: ActionRecord, rest: ActionRecord[]): Promise<Outcome> {
    const { context, dispatch } = this;
    const read = await readValues(action, context, this.prepared[action.id]);
    if (!meetsCondition(action, read.values)) return 'skipped';
    if (action.actionType === actionTypes.NAVIGATE) {
      if (this.hasNavigated) return 'skipped';
      this.hasNavigated = true;
    }
    await uploadActionArguments(action, context);

    // The compiler has no way to know that an action always meets the handler of its own type.
    const handler = handlers[action.actionType] as Handler<ActionType> | undefined;
    if (!handler) {
      console.error(`I don't know how to "${action.actionType}"`);
      return 'done';
    }
    return handler({
      action,
      options: action.options ?? {},
      ...read,
      context,
      dispatch,
      sendMessages: () => {
        const isMessage = ({ actionType }: ActionRecord) =>
          actionType === actionTypes.PUSH_NOTIFICATION;
        executeAction({ actions: rest.filter(isMessage) }, context);
      },
      drafts: this.drafts,
      leadTo: (route) => {
        this.hasLed = context.navigate(route, this.opening);
        return this.hasLed;
      },
      clearInputs: () => this.inputsToClear.push(...getReadInputs(read)),
    });
  }

  private refreshLocation() {
    const { getBaseURL, getApp } = this.context;
    return this.dispatch(setCurrentLocation(getBaseURL(), getApp().id, false));
  }

  /** Tells the analytics service and the app-action log. Nobody waits for them. */
  private report(action: ActionRecord): void {
    const { context } = this;
    const app = context.getApp();
    logEvent(action, app, context.getComponent?.(), context);
    logAppAction(action, app, context);
  }
}

const sessionTypes: ActionType[] = [
  actionTypes.AUTHENTICATE,
  actionTypes.SIGNUP,
  actionTypes.LOGOUT,
  actionTypes.AUTHENTICATE_EXTERNAL,
  actionTypes.SIGNUP_EXTERNAL,
  actionTypes.AUTHENTICATE_API,
  actionTypes.SIGNUP_API,
];

const changesSession = ({ actionType }: ActionRecord): boolean => sessionTypes.includes(actionType);

const readsDeviceLocation = (actions: ActionRecord[]): boolean =>
  someMap(actions, ({ type }) => type === sourceTypes.DEVICE_LOCATION);

/** Nothing of what a request carried may reach the log. */
const describeFailure = (error: unknown): string =>
  error instanceof RequestError ? `${error.message} at ${error.url}` : String(error);
