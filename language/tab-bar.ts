import { run, switchTo } from './actions';
import type { ObjectSource, ScreenIdentity } from './define';
import { columnSpacer, component, MATERIAL } from './objects';

/** The room that the body leaves free below itself: `layout: { paddingBottom: TAB_BAR_HEIGHT }`. */
export const TAB_BAR_HEIGHT = 56;

export interface Tab {
  icon: string;
  /** The icon alone is seen; this is heard. */
  name: string;
  opens: ScreenIdentity;
}

/**
 * The tabs at the foot of a home screen, at most five, for the pinned layer. The active tab does
 * nothing. Further objects stand on the bar.
 */
export function tabBarOf(tabs: Tab[], active: number, above: ObjectSource[] = []): ObjectSource[] {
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
    ...above,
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
