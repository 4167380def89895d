import { View } from 'react-native';
import { type ComponentExamples, host, slowAction } from '../../gallery/examples';
import { TabNavigator, type TabNavigatorProps } from './TabNavigator';

const bar: TabNavigatorProps = {
  ...host,
  activeTab: 'tab0',
  activeColor: '#dd1b4c',
  inactiveColor: '#bbb',
  backgroundColor: '#ffffff',
  tab0: { icon: 'location-pin', label: '', name: 'Home' },
  tab1: { icon: 'search', label: '', enabled: true, action: slowAction },
  tab2: { icon: 'event', label: '', enabled: true, action: slowAction },
  tab3: { icon: 'person', label: '', enabled: true, action: slowAction },
  tab4: { icon: 'more-horiz', label: 'More', enabled: false },
};

/** The lower edge of a screen. */
const onScreen = (props: Partial<TabNavigatorProps>) => (
  <View style={{ marginHorizontal: -16, marginBottom: -16, paddingTop: 24, overflow: 'hidden' }}>
    <TabNavigator {...bar} {...props} />
  </View>
);

export const tabNavigatorExamples: ComponentExamples = {
  component: 'TabNavigator',
  states: {
    'icons alone': onScreen({}),
    'with labels, one slot off': onScreen({
      activeTab: 'tab3',
      tab0: { icon: 'home', label: 'Home', action: slowAction },
      tab1: { icon: 'search', label: 'Search', enabled: true, action: slowAction },
      tab2: { icon: 'event', label: 'Spots', enabled: false },
      tab3: { icon: 'person', label: 'Profile', enabled: true },
    }),
  },
};
