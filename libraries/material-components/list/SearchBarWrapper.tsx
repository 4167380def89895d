import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, TextInput, View, type ViewStyle } from 'react-native';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import { focusedBorder, restingBorder, type SearchBar, searchBarLook } from './search-bar-look';

export interface SearchBarWrapperProps {
  searchBar?: SearchBar | null;
  /** What the list is searched for: the field shows it again when the list has been away. */
  query: string;
  onFilterElement(query: string): void;
  /** No row is left to show. */
  notFound: boolean;
  /** The list around has a border, from which the field keeps its distance. */
  border?: boolean;
  /** Laid over the style of the field. */
  extraStyle?: ViewStyle;
  children: ReactNode;
}

/** The rows of a list under a field that searches them, where the list has one. */
export function SearchBarWrapper({
  searchBar,
  notFound,
  children,
  ...field
}: SearchBarWrapperProps) {
  if (!searchBar?.enabled) return children;
  return (
    <View style={styles.box}>
      <SearchField {...field} searchBar={searchBar} />
      {notFound ? (
        <Text aria-live="polite" style={[styles.notFound, searchBar.styles?.notFoundText]}>
          {searchBar.notFoundText ?? 'No Results'}
        </Text>
      ) : (
        children
      )}
    </View>
  );
}

/** How long typing must pause before the list is searched, in milliseconds. */
const PAUSE = 300;

function SearchField({
  searchBar,
  query,
  onFilterElement,
  border,
  extraStyle,
}: Omit<SearchBarWrapperProps, 'notFound' | 'children'> & { searchBar: SearchBar }) {
  const look = searchBarLook(searchBar);
  const [rest] = useState(() => restingBorder(searchBar));
  const [isFocused, setFocused] = useState(false);
  const edge = isFocused ? focusedBorder(rest) : rest;
  const borderWidth = look.hasBorder ? edge.size : 0;

  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(pause.current), []);
  const searchSoon = (text: string) => {
    clearTimeout(pause.current);
    pause.current = setTimeout(() => onFilterElement(text), PAUSE);
  };

  return (
    <View
      style={[
        styles.field,
        {
          backgroundColor: look.backgroundColor,
          borderRadius: look.rounding,
          borderColor: edge.color,
          borderWidth,
          // What the border gains on focus, the inside gives up: the text stays where it is.
          paddingHorizontal: rest.size + 1 - borderWidth,
        },
        border && styles.besideBorder,
        extraStyle,
      ]}
    >
      {look.hasIcon ? (
        <View style={styles.icon}>
          <MaterialIcon name={look.icon} size={20} color={look.iconColor} />
        </View>
      ) : null}
      <TextInput
        role="searchbox"
        aria-label={look.placeholderText}
        placeholder={look.placeholderText}
        placeholderTextColor={look.placeholderTextColor}
        autoCapitalize="none"
        autoCorrect={false}
        enterKeyHint="search"
        defaultValue={query}
        onChangeText={searchSoon}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={[
          styles.input,
          !look.hasIcon && styles.inputAlone,
          { color: look.inputTextColor },
          searchBar.styles?.placeholderText,
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { paddingTop: 14 },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: 40,
    marginBottom: 24,
  },
  besideBorder: { marginHorizontal: 16 },
  icon: { justifyContent: 'center', marginHorizontal: 8 },
  // The border of the field shows the focus, so the browser's own outline goes.
  input: {
    flex: 1,
    // Browsers give a field a width of its own, under which it does not go by itself.
    minWidth: 0,
    height: 40,
    fontSize: 16,
    fontWeight: 'normal',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  inputAlone: { paddingHorizontal: 12 },
  notFound: { textAlign: 'center' },
});
