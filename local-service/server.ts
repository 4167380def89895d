import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import Fastify, {
  type FastifyError,
  type FastifyInstance,
  type FastifyReply,
  type FastifyRequest,
} from 'fastify';
import { DATASOURCE } from '../app-definition/data-ids';
import { addSessionRoutes } from './accounts/session-routes';
import { Tokens } from './accounts/tokens';
import { addUserValueRoutes } from './accounts/user-value-routes';
import { compressTexts } from './compress';
import { allowPages } from './cors';
import { Database } from './database';
import { addAssetRoute } from './files/asset-routes';
import { addFileRoute, addUploadRoute } from './files/upload-routes';
import { addNotificationRoutes } from './messages/notification-routes';
import { Windows } from './messages/windows';
import { addDeviceLocationRoute, addPlaceSearchRoutes } from './places/place-routes';
import { addTableRoutes } from './records/table-routes';
import { Refusal, refuse } from './requests';
import { ADMINISTRATOR } from './sample/accounts';
import type { Service } from './service';

/** Opens what is kept in the data folder. */
export function openService(folder: string): Service {
  const uploadsFolder = join(folder, 'uploads');
  mkdirSync(uploadsFolder, { recursive: true });
  const db = new Database(folder);
  return {
    db,
    tokens: new Tokens(db),
    windows: new Windows(),
    uploadsFolder,
    administratorEmail: ADMINISTRATOR,
    sendMail: ({ to, temporaryPassword }) =>
      console.log(`Mail to ${to}: your temporary password is ${temporaryPassword}`),
  };
}

/** Every hosted service of the app, each under the path that its build setting names. */
export function createServer(service: Service, isForOthers = false): FastifyInstance {
  const allow = allowPages(isForOthers);
  const app = Fastify({
    forceCloseConnections: true,
    // An address that cannot be read reaches no hook.
    frameworkErrors(error, request, reply) {
      allow(request, reply);
      answerError(error, request, reply);
    },
  });
  app.addHook('onRequest', allow);
  app.addHook('onSend', compressTexts);
  app.setErrorHandler(answerError);
  app.setNotFoundHandler(() => {
    throw refuse(404, 'There is nothing at this address.');
  });

  const under = (prefix: string, addRoutes: (app: FastifyInstance, service: Service) => void) =>
    app.register(async (scope) => addRoutes(scope, service), { prefix });
  under(`/db/databases/${DATASOURCE}/tables`, addTableRoutes);
  under(`/db/databases/${DATASOURCE}/sessions`, addSessionRoutes);
  under('/db/values', addUserValueRoutes);
  under('/db', addUploadRoute);
  under('/db', addDeviceLocationRoute);
  under('/api', addPlaceSearchRoutes);
  under('/notifications', addNotificationRoutes);
  under('/pictures', addFileRoute);
  under('/files', addFileRoute);
  under('/assets', addAssetRoute);

  // Nobody reads the statistics here.
  for (const url of ['/db/app-actions', '/analytics/events', '/analytics/users']) {
    app.post(url, async () => ({}));
  }
  return app;
}

/** Refused requests say why; a fault of our own is told on the terminal, without what was sent. */
function answerError(error: unknown, request: FastifyRequest, reply: FastifyReply) {
  if (error instanceof Refusal) return reply.code(error.status).send(error.body);
  const { statusCode = 500, message, stack } = error as FastifyError;
  if (statusCode < 500) return reply.code(statusCode).send({ message });
  console.error(`${request.method} ${request.routeOptions.url} failed:`, stack);
  return reply.code(500).send({ message: 'The service failed. Its terminal tells why.' });
}
