import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import type { HostProps } from '../../../runtime/types';
import { Ripple } from '../../parts/Ripple';
import { SelectionDialog, type SelectionTexts } from './SelectionDialog';
import { type SelectableItem, useSelection } from './use-selection';

interface MultiselectDropdownProps extends HostProps {
  /** Absent until the records have arrived. */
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
  itemList,
  stringOverrides,
  _fonts,
}: MultiselectDropdownProps) {
  const items = itemList ?? [];
  const [isOpen, setOpen] = useState(false);
  const [wasEmpty, setWasEmpty] = useState(items.length === 0);
  if (wasEmpty !== (items.length === 0)) {
    setWasEmpty(!wasEmpty);
    // Nothing is left to select.
    if (!wasEmpty) setOpen(false);
  }
  const selection = useSelection(items);
  // Of the texts that a screen leaves out, the names come along.
  const given = Object.entries(stringOverrides ?? {}).filter(([, text]) => text !== undefined);
  const texts: SelectionTexts = { ...TEXTS, ...Object.fromEntries(given) };
  const selected = items.filter(selection.isSelected);
  const summary =
    selected.length === 0
      ? texts.selectSomeItems
      : selected.length === items.length
        ? texts.allItemsAreSelected
        : selected.map(({ itemLabel }) => itemLabel).join(', ');

  return (
    <>
      <Ripple onPress={itemList && (() => setOpen(true))} aria-label={summary} style={styles.field}>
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
          items={items}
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
