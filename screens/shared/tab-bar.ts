import type { ObjectSource } from '../../app-definition/define';
import { SCREENS, type ScreenIdentity } from '../../app-definition/screen-ids';
import { run, switchTo } from './actions';
import { columnSpacer, component, MATERIAL } from './objects';

/** The room that the body leaves free below itself: `layout: { paddingBottom: TAB_BAR_HEIGHT }`. */
export const TAB_BAR_HEIGHT = 56;

type Tab = [icon: string, opens: ScreenIdentity];

const HOME = 'location-pin';
const DISCOVER = 'search';
const SPOTS = 'event';
const PROFILE = 'person';

const TABS: Record<'customer' | 'vendor' | 'guest', Tab[]> = {
  customer: [
    [HOME, SCREENS.userHomeListView],
    [DISCOVER, SCREENS.userDiscover],
    [SPOTS, SCREENS.viewScheduledSpotsListView],
    [PROFILE, SCREENS.userProfile],
  ],
  vendor: [
    [HOME, SCREENS.vendorHome],
    [SPOTS, SCREENS.vendorScheduledSpots],
    [DISCOVER, SCREENS.vendorDiscover],
    [PROFILE, SCREENS.vendorProfile],
  ],
  guest: [
    [HOME, SCREENS.noAccountHomeListSearch],
    [DISCOVER, SCREENS.noAccountDiscover],
    [SPOTS, SCREENS.noAccountScheduledSpotsSearch],
    [PROFILE, SCREENS.noAccountProfile],
  ],
};

/**
 * The four tabs at the foot of a home screen, for the pinned layer:
 * `fixed: tabBar('customer', 0)`. The active tab does nothing. Further objects stand on the bar.
 */
export function tabBar(
  role: keyof typeof TABS,
  active: 0 | 1 | 2 | 3,
  above: ObjectSource[] = [],
): ObjectSource[] {
  const tabs = TABS[role].map(([icon, opens], index) => [
    `tab${index}`,
    {
      icon,
      label: '',
      enabled: true,
      ...(index !== active && { action: run(switchTo(opens)) }),
    },
  ]);
  return [
    columnSpacer(),
    ...above,
    component(MATERIAL, 'TabNavigator', {
      ...Object.fromEntries(tabs),
      tab4: { icon: 'more-horiz', label: 'More', enabled: false },
      activeTab: `tab${active}`,
      activeColor: '@primary',
      inactiveColor: '#bbb',
      backgroundColor: '@background',
      width: 375,
      height: TAB_BAR_HEIGHT,
    }),
  ];
}
