import { AccessibilityInfo } from 'react-native';

let isReduced = false;
const note = (value: boolean) => {
  isReduced = value;
};
AccessibilityInfo.isReduceMotionEnabled().then(note, () => {});
AccessibilityInfo.addEventListener('reduceMotionChanged', note);

/** Whether somebody has asked their device for less motion, which makes them dizzy. */
export const prefersReducedMotion = (): boolean => isReduced;
