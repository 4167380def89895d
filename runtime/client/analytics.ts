import { platformName } from '../../platform/platform-name';
import { getScreenSize } from '../../platform/screen-size';
import { ACTION_NAMES, type ActionType, actionTypes, type ReportedActionType } from '../constants';
import { isExternalCollection } from '../requests/external-collections';
import { getPayload, unsafeGetToken } from '../store/auth';
import type {
  ActionContext,
  ActionRecord,
  AppObject,
  BindingSource,
  ScreenDefinition,
  StoredRecord,
} from '../types';
import { deviceTypeByWidth } from '../values/device-type';
import { request } from './request';

let analyticsURL = '';

/** Where events and users are reported to. Nothing is reported before. */
export function setAnalyticsURL(url: string): void {
  analyticsURL = url;
}

/** Reports who ran which action on which screen and kind of device. Never fails, never waits. */
export function logEvent(
  action: ActionRecord,
  app: AppObject,
  screen?: ScreenDefinition,
  settings: Partial<Pick<ActionContext, 'disableAnalytics' | 'appVersion'>> = {},
): void {
  setTimeout(() => {
    if (settings.disableAnalytics) return;
    const { actionType } = action;
    const isLink = actionType === actionTypes.NAVIGATE;
    const target = isLink ? app.components[action.options?.target ?? ''] : undefined;
    const windowSize = getScreenSize();
    report('events', {
      appId: app.id,
      userId: getPayload(unsafeGetToken(null, app))?.userId,
      event: isLink && !target ? 'Link Back' : (ACTION_NAMES[actionType] ?? actionType),
      metadata: {
        Screen: screen?.name,
        'Target Screen': target?.name,
        appVersion: settings.appVersion || undefined,
        platform: platformName() === 'web' && isPWA() ? 'web-pwa' : platformName(),
        windowSize,
        device: deviceTypeByWidth(windowSize.width),
        afterAppActions: true,
      },
    }).catch(() => {});
  }, 0);
}

/** Tells the analytics service the name and the address behind a user id. */
export const identifyUser = (appId: string | undefined, user: StoredRecord): Promise<void> =>
  report('users', { appId, name: user.name, email: user.email, userId: user.id });

async function report(path: string, body: unknown): Promise<void> {
  if (analyticsURL) await request(null, `${analyticsURL}/${path}`, 'post', body);
}

const outsideTypes: Partial<Record<ActionType, ReportedActionType>> = {
  [actionTypes.CREATE_OBJECT]: actionTypes.EXTERNAL_COLLECTION_CREATE,
  [actionTypes.UPDATE_OBJECT]: actionTypes.EXTERNAL_COLLECTION_UPDATE,
  [actionTypes.DELETE_OBJECT]: actionTypes.EXTERNAL_COLLECTION_DELETE,
};

/** Records at the service that an action ran. Resolves when that is done or has failed. */
export async function logAppAction(
  action: ActionRecord,
  { id: appId, OrganizationId: orgId }: AppObject,
  context: Pick<ActionContext, 'getBaseURL' | 'getDatasources'> &
    Partial<Pick<ActionContext, 'disableAnalytics' | 'screen'>>,
): Promise<void> {
  const { actionType, options } = action;
  if (context.disableAnalytics || actionType === actionTypes.NOTIFICATION_PERMISSION) return;
  try {
    const record = options && 'bindingId' in options ? options.bindingId : undefined;
    const { datasourceId = '', tableId } = (record ?? {}) as Partial<BindingSource>;
    const isOutside = isExternalCollection({
      datasource: context.getDatasources()[datasourceId],
      tableId,
    });
    await request(null, `${context.getBaseURL()}/app-actions`, 'post', {
      actionType: (isOutside && outsideTypes[actionType]) || actionType,
      sourceType: context.screen ? 'screen' : 'component',
      date: new Date().toISOString(),
      appId,
      orgId,
    });
  } catch (error) {
    console.error('Error sending app action', error);
  }
}

/** Whether the web app runs installed, in a window of its own. */
function isPWA(): boolean {
  try {
    return (
      window.matchMedia('(display-mode: standalone)').matches ||
      Boolean((navigator as { standalone?: boolean }).standalone) ||
      document.referrer.includes('android-app://')
    );
  } catch {
    return false;
  }
}

// Scripts of the page that holds the app ask it too.
Object.assign(globalThis, { isPWA });
