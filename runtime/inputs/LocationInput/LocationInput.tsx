import { useRef, useState } from 'react';
import {
  ActivityIndicator,
  type NativeSyntheticEvent,
  Pressable,
  StyleSheet,
  TextInput,
  type TextInputKeyPressEventData,
  View,
  type ViewStyle,
} from 'react-native';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import { ActionWrapper } from '../../components/ActionWrapper/ActionWrapper';
import { getOpacity } from '../../components/object-styles';
import { useServices } from '../../context/services';
import type { BaseProps } from '../../types';
import { fieldAccessibility, fieldBox } from '../field-look';
import { useAutoFocus } from '../use-auto-focus';
import { getEndInForm } from './form-position';
import { getRowId, PlaceList } from './PlaceList';
import { getPlaceStyles } from './place-styles';
import { usePlaceSearch } from './use-place-search';

/** Left above a form field that has been scrolled into view. */
const ROOM_ABOVE = 150;

/** Browsers tell more of a key than phones. */
type KeyPress = TextInputKeyPressEventData & { isComposing?: boolean; keyCode?: number };

/** A field that finds places. Its value is the chosen place, never the typed text. */
export function LocationInput(props: BaseProps) {
  const { object, bindingData, onEnter, scrollInForm } = props;
  const { getComponent } = useServices();
  const { attributes = {} } = object;
  const { icon, padding, height, maxLength, placeholder } = attributes;
  const field = useRef<TextInput>(null);
  const [isFocused, setFocused] = useState(false);
  const { search, state } = usePlaceSearch(props);
  useAutoFocus(object, () => field.current?.focus());
  const { place, text, isLoading, isOpen, isDeviceLocation, highlighted } = state;
  const styles = getPlaceStyles(attributes);
  const iconColor = place ? styles.iconColor : styles.placeholderColor;
  const listId = `${object.id}-places`;
  // Such a field holds an empty place for an action that needs one.
  const isInvisible = attributes.opacity === 0;

  const handleFocus = () => {
    setFocused(true);
    search.focus();
    scrollInForm?.(getEndInForm(object, getComponent()) - ROOM_ABOVE);
  };
  const handleKey = (event: NativeSyntheticEvent<TextInputKeyPressEventData>) => {
    const { key, isComposing, keyCode }: KeyPress = event.nativeEvent;
    // Whoever writes Chinese, Japanese or Korean picks characters with these keys first. At the last one,
    // Safari says so by its code alone.
    if (isComposing || keyCode === 229) return;
    if (search.pressKey(key)) event.preventDefault();
  };

  return (
    <ActionWrapper
      object={object}
      bindingData={bindingData}
      style={[object.layout as ViewStyle, getOpacity(attributes), isInvisible && look.invisible]}
    >
      <View
        aria-hidden={isInvisible}
        style={[
          fieldBox(attributes, isFocused),
          look.field,
          { height, paddingLeft: padding, paddingRight: place ? 0 : padding },
        ]}
      >
        {icon && (
          <MaterialIcon
            name={isDeviceLocation ? 'near-me' : icon}
            size={styles.iconSize}
            color={iconColor}
          />
        )}
        <TextInput
          ref={field}
          {...fieldAccessibility(object)}
          role="combobox"
          aria-expanded={isOpen}
          {...{
            'aria-autocomplete': 'list',
            'aria-controls': isOpen ? listId : undefined,
            'aria-activedescendant':
              highlighted === undefined ? undefined : getRowId(listId, highlighted),
          }}
          tabIndex={isInvisible ? -1 : 0}
          style={[styles.fieldText, icon && { paddingLeft: padding }]}
          value={text}
          placeholder={placeholder}
          placeholderTextColor={styles.placeholderColor}
          maxLength={maxLength}
          autoCapitalize="sentences"
          autoComplete="off"
          returnKeyType="done"
          underlineColorAndroid="transparent"
          onChangeText={(typed) => search.type(typed)}
          onKeyPress={handleKey}
          onFocus={handleFocus}
          onBlur={() => {
            setFocused(false);
            search.blur();
          }}
          onSubmitEditing={onEnter}
        />
        {isLoading && <ActivityIndicator color={iconColor} style={{ marginLeft: padding }} />}
        {place && !isLoading && (
          <Pressable
            role="button"
            aria-label="Clear"
            hitSlop={8}
            style={{ padding, borderRadius: 20 }}
            onPress={() => {
              search.type('');
              field.current?.focus();
            }}
          >
            <MaterialIcon name="clear" size={styles.iconSize} color={iconColor} />
          </Pressable>
        )}
      </View>
      {isOpen && <PlaceList id={listId} search={search} state={state} styles={styles} />}
    </ActionWrapper>
  );
}

const look = StyleSheet.create({
  field: { flexDirection: 'row', alignItems: 'center' },
  invisible: { pointerEvents: 'none' },
});
