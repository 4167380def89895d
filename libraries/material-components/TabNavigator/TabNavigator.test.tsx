// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest';
import { draw } from '../../draw-in-test';
import { TabNavigator } from './TabNavigator';

it('shows the first tab and those switched on, under their own names', async () => {
  const search = vi.fn(async () => true);
  const { find, tap } = await draw(
    <TabNavigator
      activeTab="tab3"
      tab0={{ icon: 'location-pin', name: 'Home', enabled: false }}
      tab1={{ icon: 'search', enabled: true, action: search }}
      tab2={{ icon: 'event', enabled: false }}
      tab3={{ icon: 'person', enabled: true }}
    />,
  );
  const tabs = find('tab').map((tab) => [
    tab.getAttribute('aria-label'),
    tab.getAttribute('aria-selected'),
    tab.getAttribute('aria-disabled'),
  ]);
  // Home is there though it is switched off, since the first slot ignores that setting, while tab2
  // is left out. Without an action and not being active, Home gets no press handler and so counts
  // as disabled.
  expect(tabs).toEqual([
    ['Home', 'false', 'true'],
    ['Search', 'false', null],
    ['Profile', 'true', null],
  ]);
  // Profile is the active tab and has no action, so its tap does nothing.
  await tap('tab', 'Profile');
  await tap('tab', 'Search');
  expect(search).toHaveBeenCalledTimes(1);
});
