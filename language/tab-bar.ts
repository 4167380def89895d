import { run, switchTo } from './actions';
import type { ObjectSource, ScreenIdentity } from './define';
import { columnSpacer, component, MATERIAL } from './objects';

const TAB_BAR_HEIGHT = 56;

export interface Tab {
  icon: string;
  /** The icon alone is seen; this is heard. */
  name: string;
  opens: ScreenIdentity;
}

/** The tabs at the foot of a home screen. */
export interface TabBar {
  /** At most five. */
  tabs: Tab[];
  /** Its tab does nothing. */
  active: number;
  /** Stands on the bar, across the page. */
  band?: { height: number; object: ObjectSource };
}

export const heightOfTabBar = ({ band }: TabBar) => TAB_BAR_HEIGHT + (band?.height ?? 0);

/** For the pinned layer of a screen. */
export function tabBar({ tabs, active, band }: TabBar): ObjectSource[] {
  const entries = tabs.map(({ icon, name, opens }, index) => [
    `tab${index}`,
    {
      icon,
      name,
      label: '',
      enabled: true,
      ...(index !== active && { action: run(switchTo(opens)) }),
    },
  ]);
  return [
    columnSpacer(),
    ...(band ? [band.object] : []),
    component(MATERIAL, 'TabNavigator', {
      tab4: { icon: 'more-horiz', label: 'More', enabled: false },
      ...Object.fromEntries(entries),
      activeTab: `tab${active}`,
      activeColor: '@primary',
      inactiveColor: '#bbb',
      backgroundColor: '@background',
      width: 375,
      height: TAB_BAR_HEIGHT,
    }),
  ];
}
