/** Tells which components React draws again, through the door that it keeps for developers' tools. */

interface Fiber {
  tag: number;
  flags: number;
  type: { displayName?: string; name?: string; render?: { displayName?: string; name?: string } };
  child: Fiber | null;
  sibling: Fiber | null;
  /** The same component as it was in the drawing before. */
  alternate: Fiber | null;
}

const PERFORMED_WORK = 1;
/** Functions, classes, and both in their wrapped forms. */
const COMPONENT_TAGS = [0, 1, 11, 14, 15];

let redrawn: string[] = [];

Object.assign(globalThis, {
  __REACT_DEVTOOLS_GLOBAL_HOOK__: {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberUnmount: () => {},
    onCommitFiberRoot: (_: number, { current }: { current: Fiber }) => note(current),
  },
});

export async function watchRedraws(change: () => void): Promise<string[]> {
  redrawn = [];
  change();
  await new Promise(requestAnimationFrame);
  return redrawn;
}

function note(fiber: Fiber): void {
  const { tag, flags, type, alternate } = fiber;
  if (COMPONENT_TAGS.includes(tag) && flags & PERFORMED_WORK) {
    const { displayName, name } = type.render ?? type;
    redrawn.push(displayName ?? name ?? '?');
  }
  // Where nothing has changed below, React keeps the very same children.
  if (alternate && fiber.child === alternate.child) return;
  for (let child = fiber.child; child; child = child.sibling) note(child);
}
