import { type StyleProp, Text, type TextStyle } from 'react-native';

interface LongTitleProps {
  title: string;
  /** How many characters the first line takes; it may have a fraction. */
  limit: number;
  style?: StyleProp<TextStyle>;
}

/** A title of about two lines: what the first one does not take follows on a line of its own. */
export function LongTitle({ title, limit, style }: LongTitleProps) {
  const [start, rest] = breakTitle(title, limit);
  return (
    <>
      {start ? <Text style={style}>{start}</Text> : null}
      {rest ? (
        <Text style={style} numberOfLines={1}>
          {rest}
        </Text>
      ) : null}
    </>
  );
}

/** Breaks a title that is longer than its limit after the last blank that fits within it. */
export function breakTitle(title: string, limit: number): [start: string, rest: string] {
  if (title.length <= limit) return [title, ''];
  const fitting = title.slice(0, Math.max(0, Math.floor(limit + 1)));
  const end = fitting.lastIndexOf(' ') + 1;
  return [title.slice(0, end), title.slice(end)];
}
