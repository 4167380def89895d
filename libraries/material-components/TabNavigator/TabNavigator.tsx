import { StyleSheet, Text, type TextStyle, View } from 'react-native';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import type { HostProps, RunAction, TextStyles } from '../../../runtime/types';
import { fade } from '../../parts/colors';
import { iconLabel } from '../../parts/icon-labels';
import { useBusyAction } from '../../parts/loading-states';
import { Ripple } from '../../parts/Ripple';

interface TabSettings {
  icon?: string;
  label?: string;
  /** What a tab without a label is called, for those who do not see its icon. */
  name?: string;
  action?: RunAction | null;
  /** The first tab shows whatever this says. */
  enabled?: boolean;
  styles?: TextStyles<'label'>;
}

const SLOTS = ['tab0', 'tab1', 'tab2', 'tab3', 'tab4'] as const;
type Slot = (typeof SLOTS)[number];

export interface TabNavigatorProps extends HostProps, Partial<Record<Slot, TabSettings>> {
  activeTab?: string;
  activeColor?: string;
  inactiveColor?: string;
  backgroundColor?: string;
}

const HOME: TabSettings = { label: 'Home', icon: 'home' };

/** The navigation bar at the bottom of a screen. */
export function TabNavigator({
  activeTab,
  activeColor,
  inactiveColor,
  backgroundColor,
  _fonts,
  ...slots
}: TabNavigatorProps) {
  return (
    <View role="tablist" style={[styles.bar, { backgroundColor }]}>
      {SLOTS.map((slot) => {
        const tab = slots[slot] ?? (slot === 'tab0' ? HOME : undefined);
        if (!tab || (slot !== 'tab0' && !tab.enabled)) return null;
        return (
          <Tab
            key={slot}
            tab={tab}
            isActive={slot === activeTab}
            activeColor={activeColor}
            inactiveColor={inactiveColor}
            labelStyle={tab.styles ? tab.styles.label : { fontSize: 11, fontFamily: _fonts?.body }}
          />
        );
      })}
    </View>
  );
}

const stay = () => {};

interface TabProps extends Pick<TabNavigatorProps, 'activeColor' | 'inactiveColor'> {
  tab: TabSettings;
  isActive: boolean;
  labelStyle?: TextStyle;
}

function Tab({ tab, isActive, activeColor = '#000', inactiveColor, labelStyle }: TabProps) {
  const { icon = '', label, name, action } = tab;
  const { isBusy, run } = useBusyAction(action);
  // A tapped tab lights up at once: its screen brings a bar of its own on which it is the active one.
  const color = isActive || isBusy ? activeColor : inactiveColor;
  return (
    <Ripple
      centered
      role="tab"
      aria-selected={isActive}
      aria-busy={isBusy}
      aria-label={label || name || iconLabel(icon)}
      rippleColor={fade(activeColor, run ? 0.16 : 0)}
      // To be where one wants to go is no reason to be called out of use.
      onPress={run ?? (isActive ? stay : undefined)}
      style={styles.tab}
    >
      <View style={styles.tabContent}>
        <MaterialIcon name={icon} size={24} color={color} />
        {label ? (
          <Text numberOfLines={1} style={[labelStyle, { color }]}>
            {label}
          </Text>
        ) : null}
      </View>
    </Ripple>
  );
}

const styles = StyleSheet.create({
  /** 56 points high; its background goes on below, over whatever the system leaves free there. */
  bar: {
    height: 156,
    paddingBottom: 100,
    marginBottom: -100,
    flexDirection: 'row',
    justifyContent: 'space-around',
    boxShadow: '0px -1px 6px rgba(0, 0, 0, 0.1)',
  },
  tab: {
    flexGrow: 1,
    flexBasis: 0,
    minWidth: 60,
    maxWidth: 168,
    paddingTop: 8,
    borderRadius: 28,
  },
  tabContent: { height: 40, alignItems: 'center', justifyContent: 'center' },
});
