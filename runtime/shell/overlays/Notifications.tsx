import { useEffect, useRef } from 'react';
import { Animated, Pressable, StatusBar, StyleSheet, Text } from 'react-native';
import { useSelector, useStore } from 'react-redux';
import { announce } from '../../../platform/announce';
import { platformName } from '../../../platform/platform-name';
import { prefersReducedMotion } from '../../../platform/reduced-motion';
import {
  clickNotification,
  getCurrentNotification,
  hideNotification,
} from '../../store/notifications';
import type { InAppNotification, RootState } from '../../types';

/** Above the window, also with all the lines that a banner may show. */
const HIDDEN = -200;
const PADDING_TOP = 40;
const STANDS = 5000;
const SLIDE = 500;
const SLIDE_AFTER_TAP = 200;

/** The banner of a push message that arrives while the app is in use. */
export function Notifications({ coveredHeight = 0 }: { coveredHeight?: number }) {
  const notification = useSelector(getCurrentNotification);
  return (
    notification && (
      <NotificationItem
        key={notification.id}
        notification={notification}
        // Below a camera or a dynamic island the texts stand lower.
        paddingTop={Math.max(PADDING_TOP, coveredHeight)}
      />
    )
  );
}

function NotificationItem({
  notification,
  paddingTop,
}: {
  notification: InAppNotification;
  paddingTop: number;
}) {
  const { dispatch, getState } = useStore<RootState>();
  const offset = useRef(new Animated.Value(HIDDEN)).current;
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const slide = (toValue: number, duration: number, onEnd?: () => void) =>
    Animated.timing(offset, {
      toValue,
      duration: prefersReducedMotion() ? 0 : duration,
      useNativeDriver: platformName() !== 'web',
    }).start(({ finished }) => {
      // A banner that has been replaced meanwhile must not clear the new one.
      const isCurrent = getCurrentNotification(getState())?.id === notification.id;
      if (finished && isCurrent) onEnd?.();
    });

  // biome-ignore lint/correctness/useExhaustiveDependencies: runs once for each banner.
  useEffect(() => {
    announce([notification.title, notification.body].filter(Boolean).join('. '));
    slide(0, SLIDE);
    timer.current = setTimeout(
      () => slide(HIDDEN, SLIDE, () => dispatch(hideNotification())),
      STANDS,
    );
    return () => clearTimeout(timer.current);
  }, []);

  const open = () => {
    clearTimeout(timer.current);
    slide(HIDDEN, SLIDE_AFTER_TAP, () => dispatch(clickNotification()));
  };

  return (
    <Animated.View style={{ transform: [{ translateY: offset }] }}>
      <StatusBar barStyle="dark-content" />
      <Pressable
        onPress={open}
        style={[styles.panel, { paddingTop }]}
        accessibilityRole="button"
        aria-live="polite"
      >
        {notification.title ? (
          <Text numberOfLines={2} style={styles.title}>
            {notification.title}
          </Text>
        ) : null}
        {notification.body ? (
          <Text numberOfLines={4} style={styles.body}>
            {notification.body}
          </Text>
        ) : null}
      </Pressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  panel: {
    backgroundColor: '#fff',
    paddingBottom: 12,
    paddingHorizontal: 16,
    elevation: 8,
    boxShadow: '0 4px 12px rgba(0, 0, 0, 0.2)',
  },
  title: { fontSize: 16, fontWeight: '600' },
  body: { fontSize: 14, fontWeight: '400', color: '#666' },
});
