import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import type { HostProps } from '../../../runtime/types';
import { Ripple } from '../../parts/Ripple';
import { SelectionDialog, type SelectionTexts } from './SelectionDialog';
import { type SelectableItem, useSelection } from './use-selection';

interface MultiselectDropdownProps extends HostProps {
  itemList?: SelectableItem[];
  stringOverrides?: Partial<SelectionTexts>;
}

const TEXTS: SelectionTexts = {
  selectSomeItems: 'Select some items...',
  allItemsAreSelected: 'All items are selected',
  selectAll: 'Select all',
  search: 'Search',
};

/** A field that opens a list in which several items can be selected. */
export function MultiselectDropdown({
  itemList = [],
  stringOverrides,
  _fonts,
}: MultiselectDropdownProps) {
  const [isOpen, setOpen] = useState(false);
  if (isOpen && itemList.length === 0) setOpen(false);
  const selection = useSelection(itemList);
  const texts = { ...TEXTS, ...stringOverrides };
  const selected = itemList.filter(selection.isSelected);
  const summary =
    selected.length === 0
      ? texts.selectSomeItems
      : selected.length === itemList.length
        ? texts.allItemsAreSelected
        : selected.map(({ itemLabel }) => itemLabel).join(', ');

  return (
    <>
      <Ripple
        onPress={itemList.length > 0 ? () => setOpen(true) : undefined}
        aria-label={summary}
        style={styles.field}
      >
        <View style={styles.content}>
          <Text
            numberOfLines={1}
            style={[
              styles.summary,
              { fontFamily: _fonts?.body },
              selected.length === 0 && styles.placeholder,
            ]}
          >
            {summary}
          </Text>
          <MaterialIcon name="arrow-drop-down" size={24} color="#757575" />
        </View>
      </Ripple>
      {isOpen && (
        <SelectionDialog
          items={itemList}
          selection={selection}
          texts={texts}
          fontFamily={_fonts?.body}
          onClose={() => setOpen(false)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  field: { height: 48, borderWidth: 1, borderColor: '#bdbdbd', borderRadius: 8 },
  content: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 16,
    paddingRight: 8,
  },
  summary: { flex: 1, fontSize: 16, color: '#212121' },
  placeholder: { color: '#757575' },
});
