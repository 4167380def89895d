import type { ObjectSource, Steps } from './define';
import { component, type ObjectSettings } from './objects';

interface AnimatedSettings extends Omit<ObjectSettings, 'onTap'> {
  width: number;
  height: number;
}

/** A vector animation that plays without an end. */
export const animated = (
  json: string,
  { width, height, layout, ...settings }: AnimatedSettings,
  clickAction?: Steps,
): ObjectSource =>
  component('lottie', 'Lottie', {
    json,
    animation: { loop: true, show: false, ...(clickAction && { clickAction }) },
    width,
    height,
    layout: { minWidth: width, maxWidth: width, ...layout },
    ...settings,
  });
