/**
 * Journeys run against a service and a page of their own, on two neighbouring ports.
 * JOURNEYS_PORT moves them, so that two runs on one machine don't meet.
 */
export const SERVICE_PORT = Number(process.env.JOURNEYS_PORT ?? 4300);
export const APP_PORT = SERVICE_PORT + 1;

export const SERVICE_URL = `http://localhost:${SERVICE_PORT}`;
export const APP_URL = `http://localhost:${APP_PORT}`;

export const APP_FOLDER = `dist/journeys-${SERVICE_PORT}`;
