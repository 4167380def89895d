import { useMemo, useRef } from 'react';
import { FlatList, type ScrollView, View } from 'react-native';
import { RefreshControl } from '../../../platform/RefreshControl';
import { ListLoading } from '../../components/List/List';
import { useSortedRecords } from '../../components/List/sort-items';
import { objectTypes } from '../../constants';
import type { LayoutNode, StoredRecord } from '../../types';
import { MultipleObjectRenderer, ObjectRenderer, useBoundState } from './ObjectRenderer';
import type { ScreenBodyProps } from './screen-props';
import { isListObject } from './screen-traits';
import { useReverseScroll } from './use-reverse-scroll';

/**
 * The body of a screen that is one long list. Only the rows near the window are drawn; what stands
 * before and after the list scrolls along with it.
 */
export function ListBody({
  component,
  loading,
  refreshing,
  controller,
  padding: { paddingTop, paddingBottom },
}: ScreenBodyProps) {
  const flatList = useRef<FlatList<StoredRecord>>(null);
  // The list itself only guesses where it ends.
  const getScrollView = () => flatList.current?.getScrollResponder() as unknown as ScrollView;
  const scrollToEnd = useReverseScroll(getScrollView, component, true);

  const [{ children = [], layout: wrapperLayout }] = component.layout.body;
  const top = paddingTop + (wrapperLayout?.paddingTop ?? 0);
  const position = children.findIndex(isListObject);
  const list = children[position];
  const { bindingData, visible } = useBoundState({ object: list });
  const isShown = visible && Array.isArray(bindingData);
  const records = useSortedRecords(list, isShown ? bindingData : undefined);
  const row = useMemo<LayoutNode>(() => ({ ...list, type: objectTypes.LIST_ITEM }), [list]);

  return (
    <FlatList
      ref={flatList}
      data={records}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <ObjectRenderer object={row} bindingData={[item]} />}
      ListHeaderComponent={
        <View style={{ paddingTop: top, marginBottom: list.layout?.marginTop }}>
          <MultipleObjectRenderer objects={children.slice(0, position)} />
        </View>
      }
      ListFooterComponent={
        <>
          {visible && <View style={{ height: wrapperLayout?.paddingBottom }} />}
          {(loading || bindingData === undefined) && <ListLoading />}
          <View style={{ paddingBottom, paddingTop: list.layout?.marginBottom }}>
            <MultipleObjectRenderer objects={children.slice(position + 1)} />
          </View>
        </>
      }
      refreshControl={
        <RefreshControl
          refreshing={refreshing}
          onRefresh={() => controller.refresh()}
          progressViewOffset={top + (children[0].layout?.marginTop ?? 0)}
        />
      }
      onEndReached={() => controller.setEndInSight(true)}
      onContentSizeChange={() => {
        // More rows have come: if the end is still near, the list says so once more.
        controller.setEndInSight(false);
        scrollToEnd();
      }}
      showsVerticalScrollIndicator={false}
      automaticallyAdjustKeyboardInsets
      keyboardShouldPersistTaps="handled"
    />
  );
}
