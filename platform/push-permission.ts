/** Only newer Android releases ask for a permission of their own. */
export function requestPushPermission(): void {}
