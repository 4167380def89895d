import { type StyleProp, Text, type TextStyle } from 'react-native';
import { withoutLineBreaks } from '../shared/one-line';
import type { Line } from './simple-list-item';

interface LineTextProps {
  line?: Line;
  lineCount: number;
  style: StyleProp<TextStyle>;
}

/** One of a row's two texts, on as many lines as the row allows it. */
export function LineText({ line, lineCount, style }: LineTextProps) {
  const { color = line?.color, fontFamily, fontWeight } = line?.styles?.text ?? {};
  return (
    <Text
      style={[style, color && { color }, fontFamily && { fontFamily }, { fontWeight }]}
      numberOfLines={lineCount > 2 ? undefined : lineCount || 1}
    >
      {/* A non-breaking blank would indent the next line where a text breaks before it. */}
      {withoutLineBreaks(line?.text).replaceAll('\u00a0', ' ')}
    </Text>
  );
}
