/** Browsers show messages in the page alone, which needs no permission. */
export function requestPushPermission(): void {}
