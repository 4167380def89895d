import type { ObjectSource, Steps } from '../../app-definition/define';
import { SCREENS, type ScreenIdentity } from '../../app-definition/screen-ids';
import { settings } from '../../app-definition/settings';
import { back, go, openLink, run, switchTo } from './actions';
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

/** Opens "Welcome" anew, whatever screen led here. */
export const arrowToWelcome = () =>
  icon('keyboard-arrow-left', { size: 30 }, run(go(SCREENS.welcome)));

export const closeIcon = (size = 24, color?: string) => icon('close', { size, color }, run(back()));

/** The owner's shop, in the device's own browser. */
export const storefrontIcon = () =>
  icon(
    'shopping-cart',
    { color: '@primary', label: 'Shop' },
    run(openLink(settings.storefrontURL)),
  );

/** An icon that nobody sees: an empty row of its size. */
export const emptyRow = (size = 24) => centred(icon('chevron-right', { size, color: '#66666600' }));

const switchIcon = (iconName: string) => (screen: ScreenIdentity) =>
  icon(iconName, { size: 30 }, run(switchTo(screen)));

/** From a list to the same records on a map, and back. */
export const mapIcon = switchIcon('map');
export const listIcon = switchIcon('format-list-bulleted');
/** From the cards of a state's vendors to the list that can be searched, and back. */
export const searchIcon = switchIcon('search');
export const cardsIcon = switchIcon('whatshot');
