import { useState } from 'react';
import { ActivityIndicator, type LayoutChangeEvent, StyleSheet, Text, View } from 'react-native';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import type { HostProps, RunAction, TextStyles } from '../../../runtime/types';
import { fade } from '../../parts/colors';
import { iconLabel } from '../../parts/icon-labels';
import { hasLoadingStates, useBusyAction } from '../../parts/loading-states';
import { withoutLineBreaks } from '../../parts/one-line';
import { Ripple } from '../../parts/Ripple';

interface ActionButtonProps extends HostProps {
  text?: string;
  icon?: string;
  color?: string;
  backgroundColor?: string;
  /** "extended" shows the text beside the icon. */
  buttonType?: string;
  /** To which side an extended button grows beyond its designed width. */
  resizeMethod?: string;
  action?: RunAction | null;
  styles?: TextStyles<'text'>;
}

/** A floating action button. */
export function ActionButton({
  text,
  icon = '',
  color = '#fff',
  backgroundColor = '#6200ee',
  buttonType,
  resizeMethod,
  action,
  styles: textStyles,
  _fonts,
  _width,
  getFlags,
}: ActionButtonProps) {
  const [width, setWidth] = useState<number>();
  const { isBusy, run } = useBusyAction(action);
  const isExtended = buttonType === 'extended';
  const label = isExtended ? withoutLineBreaks(text) : '';
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => setWidth(nativeEvent.layout.width);

  return (
    <View
      style={[styles.place, { left: -(isExtended ? overhang(resizeMethod, width, _width) : 0) }]}
    >
      <View onLayout={onLayout}>
        <Ripple
          onPress={hasLoadingStates(getFlags) ? run : action}
          rippleColor={fade(color, 0.24)}
          aria-label={label || iconLabel(icon)}
          aria-busy={isBusy}
          style={[styles.button, { backgroundColor }]}
        >
          <View style={styles.content}>
            {isBusy ? (
              <ActivityIndicator size={24} color={color} />
            ) : (
              <MaterialIcon name={icon} size={24} color={color} />
            )}
            {label !== '' && (
              <Text
                numberOfLines={1}
                style={[
                  styles.label,
                  { color },
                  textStyles?.text ?? (_fonts && { fontFamily: _fonts.body }),
                ]}
              >
                {label}
              </Text>
            )}
          </View>
        </Ripple>
      </View>
    </View>
  );
}

/** How far the button stands out to the left of its designed place. */
export function overhang(resizeMethod?: string, width?: number, designedWidth?: number): number {
  if (width === undefined || designedWidth === undefined) return 0;
  if (resizeMethod === 'left') return width - designedWidth;
  return resizeMethod === 'center' ? (width - designedWidth) / 2 : 0;
}

const styles = StyleSheet.create({
  place: { flexDirection: 'row', alignItems: 'center', height: 56, minWidth: 56 },
  button: {
    height: 56,
    minWidth: 56,
    borderRadius: 28,
    boxShadow: '0px 3px 8px rgba(0, 0, 0, 0.3)',
  },
  content: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 16,
    gap: 10,
  },
  label: { fontSize: 15, fontWeight: '600' },
});
