/** Why something failed, for a log. What a service has answered stands on the error, and stays there. */
export const messageOf = (error: unknown): string =>
  error instanceof Error ? error.message : String(error);
