import type { ReactElement } from 'react';
import { FlatList, View } from 'react-native';
import { platformName } from '../../../platform/platform-name';

interface SideScrollerProps<Item> {
  items: readonly Item[];
  renderItem(item: Item): ReactElement;
}

const PHONE_BROWSERS = /android|webos|iphone|ipad|ipod|blackberry|iemobile|opera mini/i;

/** Items in one row that scrolls sideways; who has no finger to do so gets a scroll bar. */
export function SideScroller<Item>({ items, renderItem }: SideScrollerProps<Item>) {
  const needsScrollBar = platformName() === 'web' && !PHONE_BROWSERS.test(navigator.userAgent);
  return (
    <View style={{ justifyContent: 'center' }}>
      <FlatList
        horizontal
        role="list"
        data={items}
        keyExtractor={(_, position) => String(position)}
        renderItem={({ item }) => <View role="listitem">{renderItem(item)}</View>}
        showsHorizontalScrollIndicator={needsScrollBar}
      />
    </View>
  );
}
