import { useCallback, useEffect, useRef, useState } from 'react';
import { type NativeScrollEvent, ScrollView, StyleSheet, View } from 'react-native';
import { onKeyboardShown } from '../../platform/keyboard';
import { announceScroll } from '../../platform/visible-span';
import { isCloseToBottom } from './list-paging';
import { MultipleObjectRenderer } from './ObjectRenderer';
import type { ScreenViewProps } from './ScreenView';
import { fillsWindow, isResponsive } from './screen-traits';

/** Left free below the last object. */
const END_ROOM = 20;
const SCROLL_EVENT_INTERVAL = 200;
const SCROLL_DELAY = 200;
const REVERSE_SCROLL_DELAY = 10;

interface ScreenBodyProps extends ScreenViewProps {
  insets: { paddingTop: number; paddingBottom: number };
}

/** The scrolling part of a screen. Its paged lists grow as it comes to its end. */
export function ScreenBody({
  component,
  topScreen,
  active,
  previewType,
  controller,
  insets,
}: ScreenBodyProps) {
  const scrollView = useRef<ScrollView>(null);
  const ownHeight = useRef(0);
  const [scrollEnabled, setScrollEnabled] = useState(true);
  const scrollToEnd = useReverseScroll(scrollView, component.reverseScroll, active);

  const scrollTo = useCallback((y = 0) => {
    setTimeout(() => scrollView.current?.scrollTo({ x: 0, y, animated: true }), SCROLL_DELAY);
  }, []);
  const handleScroll = ({ nativeEvent }: { nativeEvent: NativeScrollEvent }) => {
    announceScroll();
    if (isCloseToBottom(nativeEvent)) controller.checkPagination();
  };
  const handleResize = (_width: number, height: number) => {
    announceScroll();
    controller.handleContentHeight(height, ownHeight.current);
    scrollToEnd();
  };

  const box = fillsWindow(component) ? styles.filling : undefined;
  const paddingBottom = insets.paddingBottom + (previewType === 'web' ? 0 : END_ROOM);
  return (
    <ScrollView
      ref={scrollView}
      style={styles.scrollView}
      contentContainerStyle={box}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={SCROLL_EVENT_INTERVAL}
      scrollEnabled={scrollEnabled}
      onScroll={handleScroll}
      onLayout={({ nativeEvent }) => {
        ownHeight.current = nativeEvent.layout.height;
      }}
      onContentSizeChange={handleResize}
    >
      <View style={[box, insets, { paddingBottom }]}>
        <MultipleObjectRenderer
          objects={component.layout.body}
          component={component}
          active={active}
          topScreen={topScreen}
          scrollTo={scrollTo}
          setScrollEnabled={setScrollEnabled}
          isResponsiveComponent={isResponsive(component)}
          previewType={previewType}
          layoutType="body"
        />
      </View>
    </ScrollView>
  );
}

/** Keeps a body that grows at its end, as a conversation does, scrolled to that end. */
function useReverseScroll(
  scrollView: React.RefObject<ScrollView | null>,
  isReverse: boolean | undefined,
  animated: boolean,
) {
  const scrollToEnd = () => {
    if (!isReverse) return;
    setTimeout(() => scrollView.current?.scrollToEnd({ animated }), REVERSE_SCROLL_DELAY);
  };
  const latest = useRef(scrollToEnd);
  latest.current = scrollToEnd;
  useEffect(() => onKeyboardShown(() => latest.current()), []);
  return scrollToEnd;
}

const styles = StyleSheet.create({ scrollView: { flex: 1 }, filling: { flexGrow: 1 } });
