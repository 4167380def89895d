import { memo, useMemo } from 'react';
import {
  type StatusBarStyle as BarStyle,
  type DimensionValue,
  KeyboardAvoidingView,
  StatusBar,
  StyleSheet,
  View,
} from 'react-native';
import { platformName } from '../../../platform/platform-name';
import { defaultBranding, normalizeColor } from '../../branding/colors';
import { keyboardBehaviors, type StatusBarStyle, statusBarStyles } from '../../constants';
import { PresenceProvider } from '../../context/presence';
import { useServices } from '../../context/services';
import { tapThrough } from '../../layout/containers';
import { heightAtBottom } from '../../layout/pinned-bars';
import { isPlacedScreen } from '../../layout/positions';
import { ListBody } from './ListBody';
import { MultipleObjectRenderer } from './ObjectRenderer';
import { ScreenBackground } from './ScreenBackground';
import { ScreenBody } from './ScreenBody';
import type { ScreenViewProps } from './screen-props';
import { isListView } from './screen-traits';
import { beginsAtTop, useOverlays } from './use-overlays';

/** What the system's own bar needs at the top is part of every layout already. */
const STATUS_BAR_HEIGHT = 20;
/** Left free below the last object of the body. */
const END_ROOM = 20;

/** A screen from back to front: its background, its scrolling body, and what is pinned over that. */
export const ScreenView = memo(function ScreenView(props: ScreenViewProps) {
  const { component, topScreen, active, layoutGuides, previewType } = props;
  const { branding = defaultBranding } = useServices().getApp();
  const backgroundColor = normalizeColor(component.backgroundColor || '@background', branding);
  const isPlaced = isPlacedScreen(component);
  const overlays = useOverlays(props);
  const presence = useMemo(() => ({ active, topScreen }), [active, topScreen]);
  const endRoom =
    (previewType === 'web' ? 0 : END_ROOM) + (isPlaced ? heightAtBottom(overlays, component) : 0);
  const Body = isListView(component) ? ListBody : ScreenBody;
  const insets = {
    paddingTop: Math.max(0, layoutGuides.top - STATUS_BAR_HEIGHT),
    paddingBottom: aboveHomeIndicator(layoutGuides.bottom),
  };
  const bodyPadding = {
    ...insets,
    paddingBottom: aboveHomeIndicator(layoutGuides.bottom + endRoom),
  };

  // The keyboard and screen readers go by this order, and a bar at the top comes before the body.
  const isAtTop = beginsAtTop(component);
  const body = (
    <KeyboardAvoidingView key="body" behavior={bodyBehavior(isPlaced)} style={styles.body}>
      <Body {...props} padding={bodyPadding} />
    </KeyboardAvoidingView>
  );

  return (
    <PresenceProvider value={presence}>
      <View style={[styles.screen, { backgroundColor }]}>
        {component.backgroundImage && <ScreenBackground component={component} />}
        {topScreen && <SystemBar style={component.statusBarStyle} />}
        {!isAtTop && body}
        {overlays.length > 0 && (
          <View style={[StyleSheet.absoluteFill, insets, styles.pinned, tapThrough]}>
            <KeyboardAvoidingView
              behavior={avoidance(isPlaced)}
              enabled={component.keyboardBehavior === keyboardBehaviors.AVOID}
              style={[styles.body, tapThrough]}
            >
              <MultipleObjectRenderer objects={overlays} isPlaced={isPlaced} />
            </KeyboardAvoidingView>
          </View>
        )}
        {isAtTop && body}
      </View>
    </PresenceProvider>
  );
});

/** How a layer makes room for the on-screen keyboard. */
const avoidance = (isPlaced: boolean) =>
  isPlaced && platformName() === 'android' ? 'height' : 'padding';

/** On iOS the body makes that room itself: it would not scroll to the field in use otherwise. */
const bodyBehavior = (isPlaced: boolean) =>
  platformName() === 'ios' ? undefined : avoidance(isPlaced);

const BAR_STYLES: Partial<Record<StatusBarStyle, BarStyle>> = {
  [statusBarStyles.DARK_CONTENT]: 'dark-content',
  [statusBarStyles.LIGHT_CONTENT]: 'light-content',
};

function SystemBar({ style }: { style?: StatusBarStyle }) {
  return (
    <StatusBar
      translucent
      backgroundColor="rgba(0, 0, 0, 0)"
      barStyle={(style && BAR_STYLES[style]) ?? 'default'}
      hidden={style === statusBarStyles.HIDDEN}
    />
  );
}

/** Browsers tell the room of a phone's home indicator to style sheets alone. */
const aboveHomeIndicator = (room: number): DimensionValue =>
  platformName() === 'web'
    ? (`calc(${room}px + env(safe-area-inset-bottom, 0px))` as DimensionValue)
    : room;

/** What is hidden in a browser still scrolls to show what has the focus; what is clipped does not. */
const cutOff = (platformName() === 'web' ? 'clip' : 'hidden') as 'hidden';

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: cutOff },
  body: { flex: 1 },
  pinned: { zIndex: 1 },
});
