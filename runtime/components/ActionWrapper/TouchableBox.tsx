import { type ReactNode, useRef, useState } from 'react';
import {
  ActivityIndicator,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { platformName } from '../../../platform/platform-name';
import { executeAction, tapOn } from '../../actions';
import { events } from '../../constants';
import { useServices } from '../../context/services';
import type { LayoutNode } from '../../types';
import { values } from '../../values/lists';

const HIT_SLOP = 10;

/** A box whose tap runs the object's actions. It is dimmed until they have ended. */
export function TouchableBox({
  object: { id, actions, link },
  style,
  hitSlop = HIT_SLOP,
  label,
  children,
}: {
  object: LayoutNode;
  style?: StyleProp<ViewStyle>;
  hitSlop?: number;
  label?: string;
  children?: ReactNode;
}) {
  const services = useServices();
  const [isBusy, setBusy] = useState(false);
  // Set within the tap itself: a second one may come before the box has been drawn as busy.
  const isRunning = useRef(false);

  const runActions = async () => {
    const groups = values(actions).filter(({ eventType }) => eventType === events.TAP);
    if (groups.length === 0) return;
    isRunning.current = true;
    setBusy(true);
    try {
      await Promise.all(groups.map((group) => executeAction(group, tapOn(id, services))));
    } finally {
      isRunning.current = false;
      setBusy(false);
      services.setDirty();
    }
  };

  const handlePress = () => {
    if (isRunning.current) return;
    runActions();
    if (!link) return;
    services.navigate({ ...link, params: services.getBindings() }, services.getOpening());
  };

  const reaches = platformName() === 'web' && hitSlop > 0;
  return (
    <Pressable
      style={[reaches && belowNeighbours, style]}
      onPress={handlePress}
      hitSlop={hitSlop}
      role="button"
      aria-label={label}
      aria-busy={isBusy}
    >
      {({ pressed }) => (
        <>
          {reaches && <Reach distance={hitSlop} />}
          <View style={[styles.column, { opacity: isBusy ? 0.4 : pressed ? 0.7 : 1 }]}>
            {children}
          </View>
          {isBusy && (
            <View style={styles.overlay}>
              <ActivityIndicator size="small" color="#999999" />
            </View>
          )}
        </>
      )}
    </Pressable>
  );
}

/** Lets the reach of a box sink below what stands around the box. */
const belowNeighbours = { zIndex: 'auto' } as unknown as ViewStyle;

/** Browsers know no `hitSlop`: this takes the taps around the box, on empty room only. */
function Reach({ distance }: { distance: number }) {
  const inset = -distance;
  return (
    <View
      style={[styles.reach, { top: inset, right: inset, bottom: inset, left: inset }]}
      aria-hidden
    />
  );
}

const styles = StyleSheet.create({
  column: { flexDirection: 'column', flexGrow: 1 },
  overlay: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  reach: { position: 'absolute', zIndex: -1 },
});
