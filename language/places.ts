import {
  type DeviceType,
  deviceTypes,
  followsParent,
  type ObjectType,
  objectTypes,
  visibility,
} from '../runtime/constants';
import type { Attributes, DeviceVariant, Extent, NodeLayout } from '../runtime/types';
import type { ObjectSource } from './define';

/**
 * A screen placed by position states the place of an object once, in its `layout`. What the runtime has to
 * know of the design besides, so that objects that grow can move others, is worked out here.
 */

interface Size {
  width: number;
  height: number;
}

/** What the design does not state is left out, and measured when the object is drawn. */
interface Box extends Partial<Size> {
  x: number;
  y: number;
}

/** What an object stands in. */
interface Parent extends Partial<Size> {
  /** The body of a screen grows with what it holds: a part of its height is that part of the design's. */
  isBody?: boolean;
}

export function placeObjects(
  objects: ObjectSource[],
  design: Size,
  { isBody }: Pick<Parent, 'isBody'> = {},
): ObjectSource[] {
  // Objects that stand beside each other are measured in the same width: the least that the device has.
  const widths: Record<DeviceType, number> = {
    [deviceTypes.MOBILE]: design.width,
    [deviceTypes.TABLET]: visibility.MOBILE_BREAKPOINT,
    [deviceTypes.DESKTOP]: visibility.TABLET_BREAKPOINT,
  };
  const placeAll = (sources: ObjectSource[], width: number, device?: DeviceType) =>
    sources.map((source) => place(source, { ...design, width, isBody }, device));
  return Object.values(deviceTypes)
    .filter((device) => objects.some((object) => isSpecialOn(device, object)))
    .reduce(
      (placed, device) => placeAll(placed, widths[device], device),
      placeAll(objects, design.width),
    );
}

const isSpecialOn = (device: DeviceType, { children = [], ...object }: ObjectSource): boolean =>
  Boolean(object[device]) || children.some((child) => isSpecialOn(device, child));

/** Writes down the places of an object and of all in it: those in general, or those on one kind of device. */
function place(source: ObjectSource, parent: Parent, device?: DeviceType): ObjectSource {
  const own: DeviceVariant = (device ? source[device] : source) ?? {};
  const box = measure(
    own.layout ?? source.layout ?? {},
    { ...source.attributes, ...own.attributes },
    parent,
  );
  const children = source.children?.map((child) => place(child, box, device));
  const ends = (children ?? []).flatMap((child) => {
    const { layout = child.layout, attributes } = (device ? child[device] : child) ?? {};
    const isBehind = !child.children?.length && followsParent(layout);
    const { y, height } = attributes ?? {};
    return isBehind || height === undefined ? [] : y + height;
  });
  const placed = {
    ...own,
    ...(own.layout && {
      layout: drawnLayout(source.type, parent.isBody ? inPoints(own.layout, box) : own.layout),
    }),
    attributes: {
      ...own.attributes,
      ...box,
      adjustedY: box.y,
      // The room that a card keeps below what it holds.
      ...(ends.length > 0 && {
        paddingBottom: Math.max(0, (box.height ?? 0) - Math.max(...ends)),
      }),
    },
  };
  return device ? { ...source, children, [device]: placed } : { ...source, ...placed, children };
}

const inPoints = (layout: NodeLayout, { height }: Box): NodeLayout =>
  followsParent(layout)
    ? { ...layout, height, ...(layout.top !== undefined && { bottom: undefined }) }
    : layout;

/** Some objects have a size of their own, as inputs do. */
function measure(layout: NodeLayout, { width, height }: Attributes, parent: Partial<Size>): Box {
  const across = span(layout.left, layout.width, layout.right, width, parent.width);
  const down = span(layout.top, layout.height, layout.bottom, height, parent.height);
  return {
    x: across.start + (layout.marginLeft ?? 0),
    y: down.start + (layout.marginTop ?? 0),
    width: across.length,
    height: down.length,
  };
}

/**
 * What hangs from the end and has no length begins there.
 *
 * @param whole without it, nobody knows a part of it either
 */
function span(
  start: Extent | undefined,
  length: Extent | undefined,
  end: Extent | undefined,
  ownLength: number | undefined,
  whole?: number,
): { start: number; length?: number } {
  const points = (extent: Extent | undefined) => {
    if (typeof extent !== 'string') return extent;
    return whole && (Number.parseFloat(extent) / 100) * whole;
  };
  /** What is left of the whole by so much at each end. */
  const without = (before = 0, after = 0) => whole && whole - before - after;

  const isSpanned = start !== undefined && end !== undefined && length === undefined;
  const size = isSpanned ? without(points(start), points(end)) : points(length ?? ownLength);
  const hangs = start === undefined && end !== undefined;
  return { start: (hangs ? without(size, points(end)) : points(start)) ?? 0, length: size };
}

/** What is drawn as high as the design has it. Everything else is as high as its content. */
const FRAMES = new Set<ObjectType>([
  objectTypes.WRAPPER,
  objectTypes.GROUP,
  objectTypes.SECTION,
  objectTypes.LAYOUT_SECTION,
  objectTypes.LINE,
  objectTypes.ELLIPSE,
  objectTypes.IMAGE,
  objectTypes.VIDEO,
  objectTypes.WEB_VIEW,
]);

function drawnLayout(type: ObjectType, { height, ...layout }: NodeLayout): NodeLayout {
  return FRAMES.has(type) && height !== undefined ? { ...layout, height } : layout;
}
