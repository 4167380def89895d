import { AccessibilityInfo } from 'react-native';

/**
 * Has a phone's screen reader say what has just appeared. Browsers do so for everything with the role
 * "alert", and take nothing from here.
 */
export const announce = (text: string): void => AccessibilityInfo.announceForAccessibility(text);
