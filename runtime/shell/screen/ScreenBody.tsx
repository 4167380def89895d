import { useCallback, useMemo, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  type View,
} from 'react-native';
import { announceScroll } from '../../../platform/visible-span';
import { PresenceProvider, usePresence } from '../../context/presence';
import { PlacedBody } from '../../layout/PlacedBody';
import { isPlacedScreen } from '../../layout/positions';
import { isCloseToBottom, type ScrollExtent } from './list-paging';
import { MultipleObjectRenderer } from './ObjectRenderer';
import type { ScreenBodyProps } from './screen-props';
import { fillsWindow } from './screen-traits';
import { useReverseScroll } from './use-reverse-scroll';

const SCROLL_EVENT_INTERVAL = 200;
const SCROLL_DELAY = 200;

/** The scrolling part of a screen. Its paged lists grow as it comes to its end. */
export function ScreenBody({ component, active, controller, padding }: ScreenBodyProps) {
  const scrollView = useRef<ScrollView>(null);
  const extent = useRef<ScrollExtent>({
    layoutMeasurement: { height: 0 },
    contentOffset: { y: 0 },
    contentSize: { height: 0 },
  });
  const [scrollEnabled, setScrollEnabled] = useState(true);
  const scrollToEnd = useReverseScroll(() => scrollView.current, component, active);

  const { paddingTop } = padding;
  const scrollTo = useCallback(
    (distance: number, start?: View | null) => {
      const scroll = (y: number) => scrollView.current?.scrollTo({ x: 0, y, animated: true });
      setTimeout(() => {
        const content = getContent(scrollView.current);
        if (!start || !content) return scroll(distance);
        start.measureLayout(content, (_x, top) => scroll(top - paddingTop + distance));
      }, SCROLL_DELAY);
    },
    [paddingTop],
  );
  const enclosing = usePresence();
  const presence = useMemo(
    () => ({ ...enclosing, scrollTo, setScrollEnabled }),
    [enclosing, scrollTo],
  );
  const follow = (change: Partial<ScrollExtent>) => {
    extent.current = { ...extent.current, ...change };
    announceScroll();
    controller.setEndInSight(isCloseToBottom(extent.current));
  };

  const followScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    follow({ contentOffset: nativeEvent.contentOffset });

  return (
    <ScrollView
      ref={scrollView}
      style={styles.scrollView}
      contentContainerStyle={[fillsWindow(component) && styles.filling, padding]}
      automaticallyAdjustKeyboardInsets
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={SCROLL_EVENT_INTERVAL}
      scrollEnabled={scrollEnabled}
      onScroll={followScroll}
      // Android leaves out the last events of a quick scroll: the end of a list would go unseen.
      onScrollEndDrag={followScroll}
      onMomentumScrollEnd={followScroll}
      onLayout={({ nativeEvent: { layout } }) => follow({ layoutMeasurement: layout })}
      onContentSizeChange={(_width, height) => {
        follow({ contentSize: { height } });
        scrollToEnd();
      }}
    >
      <PresenceProvider value={presence}>
        {isPlacedScreen(component) ? (
          <PlacedBody objects={component.layout.body}>
            <MultipleObjectRenderer objects={component.layout.body} isPlaced />
          </PlacedBody>
        ) : (
          <MultipleObjectRenderer objects={component.layout.body} />
        )}
      </PresenceProvider>
    </ScrollView>
  );
}

/** What a scroll view moves. All platforms tell it, though their types don't say so. */
const getContent = (scrollView: ScrollView | null) =>
  (scrollView as unknown as { getInnerViewRef(): View | null } | null)?.getInnerViewRef();

const styles = StyleSheet.create({ scrollView: { flex: 1 }, filling: { flexGrow: 1 } });
