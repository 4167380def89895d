/**
 * Why a request failed. It ends up in logs and reports: nothing of what was sent may stand on it, since
 * that can be a password, a token or a file.
 */
export class RequestError extends Error {
  readonly url: string;

  /** @param response absent when no answer came: the service may have received the request or not */
  constructor(
    message: string,
    url: string,
    readonly response?: { status: number; data: unknown },
  ) {
    super(message);
    this.name = 'RequestError';
    this.url = url.split('?')[0];
  }
}

/** Somebody has answered in the place of the service, which may have received the request or not. */
export class ForeignAnswer extends RequestError {
  constructor(url: string) {
    super('Answered by somebody else', url);
  }
}

/** What the service answered in place of doing what it was asked. */
export const responseOf = (error: unknown) =>
  error instanceof RequestError ? error.response : undefined;
