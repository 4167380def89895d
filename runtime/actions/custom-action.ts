import { runCustomAction } from '../client/outside-services';
import { type Handler, plainValues } from './run';

/** Has the service run an action of its own; later actions of the group can read what it gave. */
export const customAction: Handler<'custom'> = async ({ options, values, context }) => {
  const { customActionId } = options;
  if (!customActionId) return 'done';
  const output = await runCustomAction(context, customActionId, plainValues(values));
  context.customActionOutputs[customActionId] = output;
  return 'done';
};
