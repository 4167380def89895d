import { platformName } from '../../platform/platform-name';
import {
  type DeviceType,
  followsParent,
  objectTypes,
  responsivePositioningOptions,
} from '../constants';
import type { LayoutGuides, LayoutNode, Placement, ScreenDefinition } from '../types';
import { getDeviceProperties, getResponsiveObject } from './device-variant';

/** Where designs begin below the system's own bar: what stands exactly here is a bar of the app. */
const BELOW_STATUS_BAR = 20;
/** How far some designs let what is lowest hang out of the screen. */
const BELOW_SCREEN = -20;
/** In points, or in percent of the screen. Anything narrower is a button or a sign. */
const LEAST_WIDTH = 100;

const FIXED: Placement['responsivity'] = {
  verticalPositioning: responsivePositioningOptions.FIXED_ON_SCROLL,
};

/**
 * The pinned objects of a screen as this device has them. A bar at an edge of the screen reaches under what
 * the system draws there, and what it holds stays where it was.
 *
 * @param edges how far the system's bars reach over the screen
 */
export function fitPinnedBars(
  { layout, height }: ScreenDefinition,
  device: DeviceType,
  edges: LayoutGuides,
): LayoutNode[] {
  const fit = (object: LayoutNode): LayoutNode => {
    const pinned = raiseToEdge(asDrawnOn(device, object));
    if (isTopBar(pinned)) return reachUp(pinned, edges.top);
    if (isBottomBar(pinned, height)) return reachDown(pinned, edges.bottom);
    // A part of the screen is one of this screen, and the push tree only knows that of the design.
    return typeof pinned.layout?.top === 'string' ? { ...pinned, responsivity: FIXED } : pinned;
  };
  return layout.fixed.map((root) => ({
    ...root,
    layout: { ...root.layout, height: '100%' },
    children: root.children?.map(fit),
  }));
}

/** The object and all in it, with nothing left that depends on the device. */
function asDrawnOn(device: DeviceType, object: LayoutNode): LayoutNode {
  const { attributes } = getDeviceProperties(object, device);
  return {
    ...getResponsiveObject({ ...object, attributes }, device),
    [device]: undefined,
    children: object.children?.map((child) => asDrawnOn(device, child)),
  };
}

function raiseToEdge(object: LayoutNode): LayoutNode {
  const { layout, attributes } = object;
  if (layout?.bottom !== BELOW_SCREEN) return object;
  const y = (attributes?.y ?? 0) + BELOW_SCREEN;
  return {
    ...object,
    layout: { ...layout, bottom: 0 },
    attributes: { ...attributes, y, adjustedY: y },
  };
}

function isBar({ type, layout = {}, attributes = {} }: LayoutNode): boolean {
  const width = Number.parseFloat(String(layout.width ?? attributes.width));
  return (
    (type === objectTypes.SECTION || type === objectTypes.GROUP) &&
    typeof layout.height === 'number' &&
    Math.ceil(width) >= LEAST_WIDTH
  );
}

const isTopBar = (object: LayoutNode): boolean =>
  isBar(object) &&
  object.layout?.top === BELOW_STATUS_BAR &&
  (object.type === objectTypes.SECTION || Boolean(getBackground(object)));

function isBottomBar(object: LayoutNode, screenHeight?: number): boolean {
  const { y, height } = object.attributes ?? {};
  return isBar(object) && (object.layout?.bottom === 0 || y + height === screenHeight);
}

/** What fills a group from its upper edge. */
const getBackground = ({ type, children }: LayoutNode): LayoutNode | undefined =>
  type === objectTypes.GROUP
    ? children?.find((child) => child.type === objectTypes.SECTION && child.layout?.top === 0)
    : undefined;

/** The line around a bar lies outside of the screen. */
const borderOf = (bar: LayoutNode): number =>
  (getBackground(bar) ?? bar).attributes?.borderWidth ?? 0;

function reachUp(bar: LayoutNode, covered: number): LayoutNode {
  const distance = covered + borderOf(bar);
  const longer = makeRoom(bar, distance);
  // It stays when what it holds has gone.
  const layout = { ...longer.layout, minHeight: Number(longer.layout?.height) };
  return moveDown({ ...longer, layout }, -distance);
}

/** Lengthens a bar above what it holds. */
function makeRoom(bar: LayoutNode, distance: number): LayoutNode {
  const background = getBackground(bar);
  const children = bar.children?.map((child) =>
    child === background ? makeRoom(child, distance) : moveDown(child, distance),
  );
  return { ...lengthen(bar, distance), children };
}

function reachDown(bar: LayoutNode, covered: number): LayoutNode {
  const distance = platformName() === 'ios' ? covered : 0;
  const background = getBackground(bar);
  const longer = extend(bar, distance);
  return {
    ...longer,
    layout: { ...longer.layout, top: undefined, bottom: 0 - distance - borderOf(bar) },
    children: bar.children?.map((child) =>
      child === background ? extend(child, distance) : child,
    ),
  };
}

/** Lengthens a bar below what it holds. */
function extend(bar: LayoutNode, distance: number): LayoutNode {
  const { attributes, ...longer } = lengthen(bar, distance);
  const paddingBottom = (attributes?.paddingBottom ?? 0) + distance;
  return { ...longer, attributes: { ...attributes, paddingBottom } };
}

/** What follows the bar gets longer with it. */
const lengthen = ({ layout, attributes, ...object }: LayoutNode, distance: number): LayoutNode => ({
  ...object,
  layout: followsParent(layout) ? layout : { ...layout, height: Number(layout?.height) + distance },
  attributes: { ...attributes, height: (attributes?.height ?? 0) + distance },
});

function moveDown({ layout, attributes, ...object }: LayoutNode, distance: number): LayoutNode {
  const top = layout?.top;
  return {
    ...object,
    layout: { ...layout, top: typeof top === 'number' ? top + distance : top },
    attributes: { ...attributes, adjustedY: (attributes?.adjustedY ?? 0) + distance },
  };
}

/** Designs end at the latest here above the lower edge of the screen what belongs to that edge. */
const NEAR_EDGE = 132;

/** How much of the screen is covered by what is pinned to its lower edge: the body has to end above it. */
export function heightAtBottom([root]: LayoutNode[], { height = 0 }: ScreenDefinition): number {
  const covered = (root?.children ?? []).map(({ attributes }) => {
    const { y = 0, height: own = 0 } = attributes ?? {};
    return y > BELOW_STATUS_BAR && y + own >= height - NEAR_EDGE ? height - y : 0;
  });
  return Math.max(0, ...covered);
}
