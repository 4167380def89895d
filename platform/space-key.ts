/** Lets the space bar press what has a role other than "button"; phones need no help with that. */
export const pressedBySpace = (_press?: (() => void) | null): object => ({});
