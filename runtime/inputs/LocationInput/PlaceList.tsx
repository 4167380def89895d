import { Pressable, StyleSheet, Text, View } from 'react-native';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import { Picture } from '../../../platform/Picture';
import type { Suggestion } from '../../client/places';
import { currentLocationMessages, getLocalizedText } from '../../messages';
import type { PlaceSearch, PlaceSearchState } from './place-search';
import { getListHeight, NOTICE_HEIGHT, type PlaceStyles } from './place-styles';

interface PlaceListProps {
  id: string;
  search: PlaceSearch;
  state: PlaceSearchState;
  styles: PlaceStyles;
}

export const getRowId = (listId: string, row: number) => `${listId}-${row}`;

/** The places to choose from, under the field: where the device is, then what fits the text. */
export function PlaceList({ id, search, state, styles }: PlaceListProps) {
  const { text, suggestions, highlighted, isLoading } = state;
  const hasText = text !== '';
  const { places = [], errorMessage } = (hasText && suggestions) || {};
  const row = (position: number) => ({
    id: getRowId(id, position),
    styles,
    isHighlighted: position === highlighted,
    isDisabled: isLoading,
  });

  return (
    <View
      {...keepsFocus}
      style={[
        styles.list,
        getListHeight(styles, { hasText, placeCount: suggestions?.places.length }),
      ]}
    >
      <View id={id} {...listbox}>
        <PlaceRow
          {...row(0)}
          icon="near-me"
          primaryText={getLocalizedText(currentLocationMessages).body}
          onPress={() => search.chooseDeviceLocation()}
        />
        {places.map((place: Suggestion, index: number) => (
          <View key={place.id}>
            <View style={styles.separator} />
            <PlaceRow
              {...row(index + 1)}
              icon="location-on"
              primaryText={place.primaryText}
              secondaryText={place.secondaryText}
              onPress={() => search.choose(place)}
            />
          </View>
        ))}
      </View>
      {hasText && suggestions && places.length === 0 && (
        <View style={look.notice} role="status">
          <Text style={styles.notice}>{errorMessage ?? 'No Results'}</Text>
        </View>
      )}
      <View style={styles.footer}>
        <Picture source={styles.credit} aria-label="Powered by Google" style={look.credit} />
      </View>
    </View>
  );
}

const listbox = { role: 'listbox' } as object;

/** For browsers, where a click would otherwise take the focus from the field. */
const keepsFocus = {
  onMouseDown: (event: { preventDefault(): void }) => event.preventDefault(),
} as object;

interface PlaceRowProps {
  id: string;
  icon: string;
  primaryText: string;
  secondaryText?: string;
  styles: PlaceStyles;
  isHighlighted: boolean;
  isDisabled: boolean;
  onPress(): void;
}

function PlaceRow({
  id,
  icon,
  primaryText,
  secondaryText,
  styles,
  isHighlighted,
  isDisabled,
  onPress,
}: PlaceRowProps) {
  return (
    <Pressable
      id={id}
      role="option"
      aria-selected={isHighlighted}
      // The arrow keys of the field lead here.
      tabIndex={-1}
      disabled={isDisabled}
      onPress={onPress}
      style={({ pressed }) => [styles.row, (pressed || isHighlighted) && look.highlighted]}
    >
      <MaterialIcon name={icon} size={styles.iconSize} color={styles.iconColor} />
      <Text numberOfLines={1} style={styles.rowText}>
        {primaryText}
        {secondaryText && <Text style={{ color: styles.secondaryColor }}> {secondaryText}</Text>}
      </Text>
    </Pressable>
  );
}

const look = StyleSheet.create({
  highlighted: { backgroundColor: 'rgba(128, 128, 128, 0.15)' },
  notice: {
    height: NOTICE_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 16,
  },
  credit: { width: 124, height: 15 },
});
