import { type StyleProp, Text, type TextStyle } from 'react-native';
import { withoutLineBreaks } from '../../parts/one-line';
import { LongTitle } from '../list/LongTitle';
import type { Line } from './simple-list-item';

interface LineTextProps {
  line?: Line;
  lineCount: number;
  /** How many characters the width takes. */
  limit: number;
  style: StyleProp<TextStyle>;
}

/** One of a row's two texts, on as many lines as the row allows it. */
export function LineText({ line, lineCount, limit, style }: LineTextProps) {
  // A non-breaking blank would indent the next line where a text breaks before it.
  const text = withoutLineBreaks(line?.text).replaceAll('\u00a0', ' ');
  const { color = line?.color, fontFamily, fontWeight } = line?.styles?.text ?? {};
  const look = [style, color && { color }, fontFamily && { fontFamily }, { fontWeight }];

  if (lineCount === 2) return <LongTitle title={text} limit={limit} style={look} />;
  return (
    <Text style={look} numberOfLines={lineCount > 2 ? undefined : 1}>
      {text}
    </Text>
  );
}
