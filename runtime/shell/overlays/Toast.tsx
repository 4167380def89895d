import { useEffect, useRef } from 'react';
import { Animated, Pressable, StyleSheet, Text } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { announce } from '../../../platform/announce';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import { platformName } from '../../../platform/platform-name';
import { getCurrentToast, removeToast } from '../../store/toasts';
import { isEqual } from '../../values/equal';

const FADE = 500;
const STANDS = 5000;
const FADE_AFTER_TAP = 250;

/** A short message at the bottom of the screen, for what could not be done. */
export function Toast() {
  const dispatch = useDispatch();
  const toast = useSelector(getCurrentToast, isEqual);
  const opacity = useRef(new Animated.Value(0)).current;
  const running = useRef<Animated.CompositeAnimation>(undefined);

  const fade = (toValue: number, duration: number) =>
    Animated.timing(opacity, { toValue, duration, useNativeDriver: platformName() !== 'web' });

  /** The toast goes when the last step has ended, unless another one has taken its place. */
  const run = (steps: Animated.CompositeAnimation[]) => {
    running.current?.stop();
    running.current = Animated.sequence(steps);
    running.current.start(({ finished }) => {
      if (finished && toast) dispatch(removeToast(toast));
    });
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: each new toast starts its own run.
  useEffect(() => {
    if (toast) {
      // It would cover the toast.
      toast.closeKeyboard?.();
      announce(toast.body);
      run([fade(1, FADE), Animated.delay(STANDS), fade(0, FADE)]);
    }
    return () => running.current?.stop();
  }, [toast]);

  if (!toast) return null;

  const dismiss = () => run([fade(0, FADE_AFTER_TAP)]);
  return (
    <Animated.View style={{ opacity }}>
      <Pressable onPress={dismiss} style={styles.toast} accessibilityRole="alert">
        <MaterialIcon name="error-outline" size={28} color="#eee" style={styles.icon} />
        <Text style={styles.body}>{toast.body}</Text>
      </Pressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  toast: {
    flexDirection: 'row',
    alignItems: 'center',
    margin: 12,
    padding: 8,
    borderRadius: 6,
    backgroundColor: '#333',
  },
  icon: { margin: 6 },
  body: {
    flexShrink: 1,
    margin: 6,
    marginLeft: 3,
    fontSize: 14,
    fontWeight: '400',
    color: '#eee',
  },
});
