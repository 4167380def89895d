import { getAndroidDiagnosticInfo } from '../../../platform/device';
import { platformName } from '../../../platform/platform-name';
import { finishTransaction, startTransaction, type Transaction } from '../../../platform/tracing';
import type { AppObject, ScreenDefinition } from '../../types';
import { messageOf } from '../../values/errors';

/** Runs an operation of a screen as a transaction of the tracing client. */
export async function traceScreen<Result>(
  name: string,
  { app, screen, ...data }: { app: AppObject; screen: ScreenDefinition; [key: string]: unknown },
  operation: () => Promise<Result>,
): Promise<Result> {
  const transaction = await openTransaction(name, app, screen, data);
  try {
    const result = await operation();
    transaction?.setStatus('ok');
    return result;
  } catch (error) {
    transaction?.setStatus('unknown_error');
    if (transaction) transaction.trace.data.error = messageOf(error);
    throw error;
  } finally {
    if (transaction) finishTransaction(transaction);
  }
}

/** A screen loads, whether or not somebody can watch it. */
async function openTransaction(
  name: string,
  app: AppObject,
  screen: ScreenDefinition,
  data: Record<string, unknown>,
): Promise<Transaction | undefined> {
  try {
    return startTransaction({
      name,
      op: name,
      data: {
        ...data,
        appId: app.id,
        componentId: screen.id,
        organizationId: app.Organization?.id,
        platform: platformName(),
        ...(platformName() === 'android' && (await getAndroidDiagnosticInfo())),
      },
    });
  } catch (error) {
    console.warn('The screen loads untraced:', messageOf(error));
    return undefined;
  }
}
