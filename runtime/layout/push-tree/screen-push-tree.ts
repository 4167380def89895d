import type { DeviceType } from '../../constants';
import { perOpening } from '../../context/per-opening';
import type { LayoutNode } from '../../types';
import { isEqual } from '../../values/equal';
import { getListItemObjectId } from '../push-id';
import { type DataNode, getHeightPlusY } from './nodes';
import { buildPushTree, getNodeHeight, getNodeY, type PushTree } from './push-tree';

/** What the objects report is applied together, and no more often than this, in milliseconds. */
const INTERVAL = 300;

/**
 * The push tree of an open screen. Its objects report what they have become, and follow where the others
 * have moved them. It is no part of the store: whatever follows the store need not look for each move.
 */
class ScreenPushTree {
  private readonly objects = new Map<string, LayoutNode>();
  private device?: DeviceType;
  private readonly dataMap: Record<string, DataNode> = {};
  private readonly unmeasured = new Set<string>();
  /** When the next build no longer waits for them. */
  private measuredBy?: number;
  private tree: PushTree = new Map();
  private builtAt = Number.NEGATIVE_INFINITY;
  private timer?: ReturnType<typeof setTimeout>;
  private readonly listeners = new Set<() => void>();

  /** What is shown on this device: a body, or what is pinned over it. */
  addObjects(objects: LayoutNode[], device: DeviceType): void {
    for (const object of objects) this.objects.set(object.id, object);
    this.device = device;
    this.schedule();
  }

  /** Drawn, but not measured yet: the next build waits for it, though not for long. */
  expectSize(pushId: string): void {
    this.measuredBy ??= Date.now() + INTERVAL;
    this.unmeasured.add(pushId);
    this.schedule();
  }

  setSize(pushId: string, { width, height }: { width: number; height: number }): void {
    this.report(pushId, { width: Math.round(width), height: Math.round(height) });
    if (this.unmeasured.delete(pushId)) this.schedule();
  }

  setVisible(pushId: string, visible: boolean, visibleOnDevice: boolean): void {
    this.report(pushId, { visible, visibleOnDevice });
  }

  setListItems(pushId: string, listItems: (string | number)[]): void {
    this.report(pushId, { listItems });
  }

  /** Absent until the first tree is there, and for what is in none; so is the height. */
  getY(pushId: string): number | undefined {
    return this.tree.has(pushId) ? getNodeY(this.tree, pushId) : undefined;
  }

  getHeight(pushId: string): number | undefined {
    return this.tree.get(pushId)?.height;
  }

  /** That of the highest cell beside the one at this position of a grid; 0 until it is known. */
  getRowHeight(listPushId: string, index: number, columns: number): number {
    const first = index - (index % columns);
    const items = this.dataMap[listPushId]?.listItems?.slice(first, first + columns) ?? [];
    const pushIds = items.map((id) => getListItemObjectId(listPushId, id));
    return Math.max(0, ...pushIds.map((pushId) => getNodeHeight(this.tree, pushId)));
  }

  /** Where the lowest of these objects ends. */
  getEnd(objects: LayoutNode[]): number | undefined {
    const nodes = objects.flatMap(({ id }) => this.tree.get(id) ?? []);
    return nodes.length > 0 ? Math.max(...nodes.map(getHeightPlusY)) : undefined;
  }

  readonly subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  private report(pushId: string, update: DataNode): void {
    const known = this.dataMap[pushId];
    const data = { ...known, ...update };
    if (isEqual(data, known)) return;
    this.dataMap[pushId] = data;
    this.schedule();
  }

  private schedule(): void {
    const due = (this.unmeasured.size > 0 && this.measuredBy) || this.builtAt + INTERVAL;
    clearTimeout(this.timer);
    this.timer = setTimeout(this.build, Math.max(0, due - Date.now()));
  }

  private readonly build = (): void => {
    if (!this.device) return;
    this.builtAt = Date.now();
    this.unmeasured.clear();
    this.measuredBy = undefined;
    this.tree = buildPushTree([...this.objects.values()], this.dataMap, this.device);
    for (const listener of this.listeners) listener();
  };
}

/** Kept with the opening: the same screen, opened with other records, has other heights. */
export const getPushTree = perOpening(() => new ScreenPushTree());
