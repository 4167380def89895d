import { backgroundStyles, borderStyles, imageTypes, objectTypes } from '../runtime/constants';
import type { ObjectSource, ScreenIdentity } from './define';
import { type ObjectSettings, object } from './objects';
import { pictureOf } from './pictures';
import type { Chain } from './sources';

interface BoxSettings extends ObjectSettings {
  color?: string;
  /** The field of a record that holds the picture behind everything. The colour lies under it. */
  photo?: Chain;
  borderColor?: string;
  borderRadius?: number;
  shadow?: { enabled: boolean; color: string; x: number; y: number; size: number };
}

/** Holds other objects. Without a colour and a photo it has no border and no shadow either. */
export const box = (
  children: ObjectSource[],
  { color, photo, borderColor, ...settings }: BoxSettings = {},
): ObjectSource =>
  object(
    objectTypes.LAYOUT_SECTION,
    {
      backgroundStyle: backgroundOf(color, photo),
      backgroundColor: color,
      ...(photo && { imageType: imageTypes.DYNAMIC, imageBinding: pictureOf(photo) }),
      borderStyle: borderColor ? borderStyles.SOLID : borderStyles.NONE,
      borderWidth: 1,
      borderColor,
      ...settings,
    },
    children,
  );

function backgroundOf(color?: string, photo?: Chain) {
  if (photo) return backgroundStyles.IMAGE;
  return color ? backgroundStyles.COLOR : backgroundStyles.NONE;
}

interface EllipseSettings extends ObjectSettings {
  color: string;
  height: number;
}

/** As wide as its layout says; a circle where that is its height. */
export const ellipse = ({ color, ...settings }: EllipseSettings): ObjectSource =>
  object(objectTypes.ELLIPSE, {
    backgroundStyle: backgroundStyles.COLOR,
    backgroundColor: color,
    borderStyle: borderStyles.NONE,
    ...settings,
  });

/** Objects that are tapped as one. */
export const group = (children: ObjectSource[], settings: ObjectSettings = {}): ObjectSource =>
  object(objectTypes.GROUP, settings, children);

/** Shows the body of another screen in the place of one object. */
export const bodyOf = ({ id }: ScreenIdentity, settings: ObjectSettings = {}): ObjectSource =>
  object(objectTypes.COMPONENT_INSTANCE, { componentId: id, ...settings });
