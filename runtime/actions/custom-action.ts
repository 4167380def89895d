import { request } from '../client/request';
import { type Handler, plainValues } from './run';

/** Has the service run an action of its own; later actions of the group can read what it gave. */
export const customAction: Handler = async ({ options, values, context }) => {
  const { customActionId } = options as { customActionId?: string };
  if (!customActionId) return undefined;
  const app = context.getApp();
  const url = `${context.getBaseAPIURL()}/custom-action/${encodeURIComponent(customActionId)}/execute`;
  const { data } = await request(null, url, 'post', {
    ...plainValues(values),
    organizationId: app.Organization?.id,
    appId: app.id,
  });
  context.customActionOutputs[customActionId] = data?.response?.data;
  return undefined;
};
