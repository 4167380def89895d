import type { FastifyReply, FastifyRequest } from 'fastify';

const isLoopback = (origin: string) =>
  /^https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(origin);

/**
 * The app's page has an origin of its own, on another machine if others use the service. Refusals carry
 * the header too: without it the browser hides them, and the app would take a refused write for a lost
 * connection and send it again.
 */
export const allowPages =
  (isForOthers: boolean) => async (request: FastifyRequest, reply: FastifyReply) => {
    const { origin } = request.headers;
    reply.header('vary', 'Origin, Accept-Encoding');
    if (!origin || !(isForOthers || isLoopback(origin))) return;
    reply.header('access-control-allow-origin', origin);
    if (request.method !== 'OPTIONS') return;
    const requested = request.headers['access-control-request-headers'];
    if (requested) reply.header('access-control-allow-headers', requested);
    return reply.header('access-control-allow-methods', 'GET, POST, PUT, DELETE').code(204).send();
  };
