import type { DeviceType } from '../runtime/constants';
import type { NodeLayout, ScreenDefinition } from '../runtime/types';
import { defineScreen, type ObjectSource, type ScreenIdentity, type ScreenSource } from './define';
import { wrapper } from './objects';
import { placeObjects } from './places';

/** Screens whose objects stand where the design has them, on each kind of device. */

interface PlacedContent extends Omit<ScreenSource, 'screen' | 'body' | 'fixed' | 'layoutVersion'> {
  /** What scrolls. What grows or goes moves what lies below it. */
  body: ObjectSource[];
  /** What stays in its place above the body. A bar 20 points from the top reaches up to the edge. */
  fixed?: ObjectSource[];
}

/** The phone that screens are designed for. */
const PHONE = { width: 375, height: 667 };

/**
 *     export const stops = placedScreen(SCREENS.stops, {
 *       body: [at({ top: 90, left: 16, right: 16, height: 24 }, label('Next stops'))],
 *     });
 */
export const placedScreen = (
  screen: ScreenIdentity,
  { body, fixed, width = PHONE.width, height = PHONE.height, ...settings }: PlacedContent,
): ScreenDefinition => {
  const design = { width, height };
  return defineScreen({
    ...settings,
    screen,
    ...design,
    layoutVersion: '0.3',
    body: wrapper(placeObjects(body, design, { isBody: true }), ACROSS),
    ...(fixed && {
      fixed: wrapper(placeObjects(fixed, design), { ...ACROSS, height: '100%' }),
    }),
  });
};

const ACROSS: NodeLayout = { top: 0, left: 0, right: 0 };

/**
 * Puts an object in its place: numbers are points, texts such as "50%" parts of what it stands in. The
 * height is that of the design; texts, lists and cards take what they need. What has none moves others
 * only where it would cover them. Devices can have other places.
 */
export const at = (
  layout: NodeLayout,
  object: ObjectSource,
  devices: Partial<Record<DeviceType, NodeLayout>> = {},
): ObjectSource => {
  const places = Object.entries(devices);
  if (places.length === 0) return { ...object, layout };
  return {
    ...object,
    layout,
    ...Object.fromEntries(places.map(([device, place]) => [device, { layout: place }])),
    attributes: {
      ...object.attributes,
      shared: Object.fromEntries(places.map(([device]) => [device, false])),
    },
  };
};

/** Leaves the object out on all other kinds of devices. Its place stays free there. */
export const onlyOn = (devices: DeviceType[], object: ObjectSource): ObjectSource => ({
  ...object,
  attributes: {
    ...object.attributes,
    deviceVisibility: Object.fromEntries(devices.map((device) => [device, true])),
  },
});
