/** A request that is answered with an error. Whatever it had changed is undone. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly body?: Record<string, unknown>,
  ) {
    super(`Refused with ${status}`);
  }
}

export const refuse = (status: number, message: string) => new Refusal(status, { message });

/** The body of a request, which must be a JSON object. */
export function objectOf(body: unknown): Record<string, unknown> {
  if (typeof body === 'object' && body !== null && !Array.isArray(body)) {
    return body as Record<string, unknown>;
  }
  throw refuse(400, 'The body must be a JSON object.');
}
