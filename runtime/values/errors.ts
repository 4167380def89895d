/** Why something failed, for a log. What a service has answered stands on the error, and stays there. */
export function messageOf(error: unknown): string {
  // What cannot tell the position says why without being an error.
  const { message } = Object(error) as { message?: unknown };
  return typeof message === 'string' ? message : String(error);
}
