import { back, run, switchTo } from './actions';
import type { ObjectSource, ScreenIdentity, Steps } from './define';
import { centred, component, MATERIAL, type ObjectSettings } from './objects';

interface IconSettings extends Omit<ObjectSettings, 'onTap'> {
  size?: number;
  color?: string;
  /** What a tap does, where the icon's own name does not tell. */
  label?: string;
}

/** A Material icon, as a picture or as something to press. */
export const icon = (
  iconName: string,
  { size = 24, color = '@text', ...settings }: IconSettings = {},
  onPress?: Steps,
): ObjectSource =>
  component(MATERIAL, 'Icon', {
    iconName,
    iconSize: size,
    iconColor: color,
    ...(onPress && { onPress }),
    ...settings,
  });

export const backArrow = (size = 30, color?: string) =>
  icon('keyboard-arrow-left', { size, color }, run(back()));

export const closeIcon = (size = 24, color?: string) => icon('close', { size, color }, run(back()));

/** An icon that nobody sees: an empty row of its size. */
export const emptyRow = (size = 24) => centred(icon('chevron-right', { size, color: '#66666600' }));

/** Leads to another form of the same screen: `switchIcon('map')(SCREENS.map)`. */
export const switchIcon = (iconName: string) => (screen: ScreenIdentity) =>
  icon(iconName, { size: 30 }, run(switchTo(screen)));
