import { useState } from 'react';
import { FlatList, Modal, StyleSheet, Text, TextInput, View } from 'react-native';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import { SecondTapShield } from '../../../platform/second-tap';
import { IconButton } from '../../parts/IconButton';
import { Ripple } from '../../parts/Ripple';
import type { SelectableItem, useSelection } from './use-selection';

export interface SelectionTexts {
  selectSomeItems: string;
  allItemsAreSelected: string;
  selectAll: string;
  search: string;
}

interface SelectionDialogProps {
  items: SelectableItem[];
  selection: ReturnType<typeof useSelection>;
  texts: SelectionTexts;
  fontFamily?: string;
  onClose(): void;
}

/** The list of a multi-select field, in which a tap selects an item. */
export function SelectionDialog({
  items,
  selection: { isSelected, select },
  texts,
  fontFamily,
  onClose,
}: SelectionDialogProps) {
  const [query, setQuery] = useState('');
  const found = items.filter(({ itemLabel = '' }) =>
    itemLabel.toLowerCase().includes(query.trim().toLowerCase()),
  );
  const areAllSelected = found.length > 0 && found.every(isSelected);

  return (
    <Modal
      transparent
      visible
      animationType="fade"
      supportedOrientations={['portrait', 'landscape']}
      onRequestClose={onClose}
    >
      <View style={styles.screen}>
        {/* Nothing to focus: the keys belong to the dialog. */}
        <View
          style={styles.scrim}
          onStartShouldSetResponder={() => true}
          onResponderRelease={onClose}
        />
        <View role="dialog" aria-modal aria-label={texts.selectSomeItems} style={styles.dialog}>
          <View style={styles.search}>
            <MaterialIcon name="search" size={20} color="#757575" />
            <TextInput
              value={query}
              onChangeText={setQuery}
              placeholder={texts.search}
              placeholderTextColor="#757575"
              aria-label={texts.search}
              autoCapitalize="none"
              autoCorrect={false}
              style={[styles.input, { fontFamily }]}
            />
            <IconButton name="close" color="#757575" onPress={onClose} />
          </View>
          {found.length === 0 ? (
            <Text aria-live="polite" style={[styles.notFound, { fontFamily }]}>
              No Results
            </Text>
          ) : (
            <Row
              label={texts.selectAll}
              isSelected={areAllSelected}
              fontFamily={fontFamily}
              onPress={() => select(found, !areAllSelected)}
            />
          )}
          <FlatList
            data={found}
            keyExtractor={({ id }) => String(id)}
            extraData={isSelected}
            keyboardShouldPersistTaps="handled"
            style={styles.list}
            renderItem={({ item }) => (
              <Row
                label={item.itemLabel ?? ''}
                isSelected={isSelected(item)}
                fontFamily={fontFamily}
                onPress={() => select([item], !isSelected(item))}
              />
            )}
          />
        </View>
        {/* An item that leaves the list moves the next one under the finger. */}
        <SecondTapShield key={items.length} />
      </View>
    </Modal>
  );
}

interface RowProps {
  label: string;
  isSelected: boolean;
  fontFamily?: string;
  onPress(): void;
}

function Row({ label, isSelected, fontFamily, onPress }: RowProps) {
  return (
    <Ripple role="checkbox" aria-checked={isSelected} aria-label={label} onPress={onPress}>
      <View style={styles.row}>
        <MaterialIcon
          name={isSelected ? 'check-box' : 'check-box-outline-blank'}
          size={24}
          color={isSelected ? '#212121' : '#757575'}
        />
        <Text numberOfLines={1} style={[styles.label, { fontFamily }]}>
          {label}
        </Text>
      </View>
    </Ripple>
  );
}

const styles = StyleSheet.create({
  /** The dialog hangs from above: a search that shortens it leaves the field in its place. */
  screen: { flex: 1, alignItems: 'center', paddingHorizontal: 24, paddingTop: 96 },
  scrim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.45)' },
  dialog: {
    width: '100%',
    maxWidth: 420,
    maxHeight: '80%',
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: '#ffffff',
    boxShadow: '0px 8px 28px rgba(0, 0, 0, 0.3)',
  },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: 56,
    paddingLeft: 18,
    paddingRight: 4,
    borderBottomWidth: 1,
    borderBottomColor: '#e0e0e0',
  },
  // The caret alone shows the focus, as in the search fields of lists.
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    fontSize: 16,
    color: '#212121',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  notFound: { padding: 16, fontSize: 16, color: '#757575', textAlign: 'center' },
  list: { flexShrink: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, height: 48, paddingHorizontal: 16 },
  label: { flex: 1, fontSize: 16, color: '#212121' },
});
