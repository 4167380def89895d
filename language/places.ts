import {
  type DeviceType,
  deviceTypes,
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

export function placeObjects(root: ObjectSource, design: Size): ObjectSource {
  // Objects that stand beside each other are measured in the same width: the least that the device has.
  const sizes: Record<DeviceType, Size> = {
    [deviceTypes.MOBILE]: design,
    [deviceTypes.TABLET]: { ...design, width: visibility.MOBILE_BREAKPOINT },
    [deviceTypes.DESKTOP]: { ...design, width: visibility.TABLET_BREAKPOINT },
  };
  return Object.values(deviceTypes)
    .filter((device) => isSpecialOn(device, root))
    .reduce((placed, device) => place(placed, sizes[device], device), place(root, design));
}

const isSpecialOn = (device: DeviceType, { children = [], ...object }: ObjectSource): boolean =>
  Boolean(object[device]) || children.some((child) => isSpecialOn(device, child));

/** Writes down the places of an object and of all in it: those in general, or those on one kind of device. */
function place(source: ObjectSource, parent: Partial<Size>, device?: DeviceType): ObjectSource {
  const own: DeviceVariant = (device ? source[device] : source) ?? {};
  const box = measure(
    own.layout ?? source.layout ?? {},
    { ...source.attributes, ...own.attributes },
    parent,
  );
  const children = source.children?.map((child) => place(child, box, device));
  const ends = (children ?? []).flatMap((child) => {
    const { y, height } = (device ? child[device] : child)?.attributes ?? {};
    return height === undefined ? [] : y + height;
  });
  const placed = {
    ...own,
    ...(own.layout && { layout: drawnLayout(source.type, own.layout) }),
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

/** What hangs from the end and has no length begins there. */
function span(
  start: Extent | undefined,
  length: Extent | undefined,
  end: Extent | undefined,
  ownLength: number | undefined,
  whole = 0,
): { start: number; length?: number } {
  const points = (extent: Extent) =>
    typeof extent === 'number' ? extent : (Number.parseFloat(extent) / 100) * whole;
  if (start !== undefined && length === undefined && end !== undefined) {
    return { start: points(start), length: whole - points(start) - points(end) };
  }
  const stated = length ?? ownLength;
  const size = stated === undefined ? undefined : points(stated);
  const hangs = start === undefined && end !== undefined;
  return {
    start: hangs ? whole - points(end) - (size ?? 0) : points(start ?? 0),
    length: size,
  };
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
