import { useCallback, useRef, useState } from 'react';
import { type NativeScrollEvent, ScrollView, StyleSheet, View } from 'react-native';
import { announceScroll } from '../../platform/visible-span';
import { isCloseToBottom } from './list-paging';
import { MultipleObjectRenderer } from './ObjectRenderer';
import type { ScreenViewProps } from './ScreenView';
import { fillsWindow, isResponsive } from './screen-traits';
import { useReverseScroll } from './use-reverse-scroll';

const SCROLL_EVENT_INTERVAL = 200;
const SCROLL_DELAY = 200;

export interface ScreenBodyProps extends ScreenViewProps {
  padding: { paddingTop: number; paddingBottom: number };
}

/** The scrolling part of a screen. Its paged lists grow as it comes to its end. */
export function ScreenBody({
  component,
  topScreen,
  active,
  previewType,
  controller,
  padding,
}: ScreenBodyProps) {
  const scrollView = useRef<ScrollView>(null);
  const ownHeight = useRef(0);
  const [scrollEnabled, setScrollEnabled] = useState(true);
  const scrollToEnd = useReverseScroll(scrollView, component, active);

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
      <View style={[box, padding]}>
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

const styles = StyleSheet.create({ scrollView: { flex: 1 }, filling: { flexGrow: 1 } });
