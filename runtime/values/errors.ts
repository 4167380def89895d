/** Why something failed, for a log. What a service has answered stands on the error, and stays there. */
export function messageOf(error: unknown): string {
  // What cannot tell the position says why without being an error.
  const { message } = Object(error) as { message?: unknown };
  return typeof message === 'string' ? message : String(error);
}

/**
 * Whether a failed request may succeed later as it is: the service was out of reach, busy or broken. Any
 * other failure is a refusal, and final.
 */
export function mayPassLater(failure: unknown): boolean {
  const { response } = Object(failure) as { response?: { status: number } };
  return !response || [408, 429].includes(response.status) || response.status >= 500;
}
