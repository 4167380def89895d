import { StyleSheet, Text, View, type ViewStyle } from 'react-native';
import type { Title } from './image-list-item';

interface TitleBarProps {
  title: Title;
  borderRadius: number;
  /** The edge at which an icon stands in the corner, if there is one. */
  iconPosition?: string;
  fontFamily?: string;
}

/** The title of a picture over its upper or lower edge. */
export function TitleBar({ title, borderRadius, iconPosition, fontFamily }: TitleBarProps) {
  const { subtitlePosition } = title;
  const textPosition = title.textPosition || 'bottom';
  const textColor = title.textColor || '#FFFFFF';
  const subtitle = title.subtitle ? (
    <Text
      numberOfLines={1}
      style={[styles.subtitle, { color: textColor }, title.styles?.subtitle ?? { fontFamily }]}
    >
      {title.subtitle}
    </Text>
  ) : null;

  return (
    <View
      style={[
        styles.bar,
        edge(textPosition, borderRadius),
        { backgroundColor: backgroundOf(title) },
        iconPosition === textPosition && styles.besideIcon,
      ]}
    >
      <View style={styles.texts}>
        {subtitlePosition === 'above' && subtitle}
        <Text
          numberOfLines={1}
          style={[styles.title, { color: textColor }, title.styles?.text ?? { fontFamily }]}
        >
          {title.text}
        </Text>
        {subtitlePosition === 'below' && subtitle}
      </View>
    </View>
  );
}

function edge(textPosition: string, radius: number): ViewStyle {
  if (textPosition === 'bottom') {
    return { bottom: 0, borderBottomLeftRadius: radius, borderBottomRightRadius: radius };
  }
  return textPosition === 'top'
    ? { top: 0, borderTopLeftRadius: radius, borderTopRightRadius: radius }
    : { top: 0 };
}

/** Over a gradient, and with an effect that nobody knows, the bar is clear. */
const backgroundOf = ({ backgroundEffect, backgroundColor }: Title) =>
  !backgroundEffect || backgroundEffect === 'solid'
    ? backgroundColor || 'rgba(0, 0, 0, 0.6)'
    : undefined;

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 16,
    paddingRight: 12,
  },
  besideIcon: { height: 48, paddingRight: 48 },
  texts: { width: '100%', justifyContent: 'center', paddingVertical: 10 },
  title: { fontSize: 12, fontWeight: '600' },
  subtitle: { fontSize: 10 },
});
