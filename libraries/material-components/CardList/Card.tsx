/*
 * Draws one record as a card of a given width. The picture can stand above the texts, beside them
 * or between head and body, and these parts form one tap area if the record has an action. Buttons
 * and icons are placed outside that area, so they keep their own taps. `memo` skips the render
 * while the props are the same by reference, so a changed record must arrive as a new object.
 */
import { memo } from 'react';
import { StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import type { HostProps } from '../../../runtime/types';
import { useBusyAction } from '../../parts/loading-states';
import { Ripple } from '../../parts/Ripple';
import { CardActions } from './CardActions';
import { CardMedia } from './CardMedia';
import { type CardListItem, type CardText, frameStyle } from './card-list-item';

interface CardProps extends Pick<HostProps, 'getFlags' | '_fonts'> {
  item: CardListItem;
  width: number;
}

/** One record: a tap on its picture or its texts opens it, its buttons and icons stand below. */
export const Card = memo(function Card({ item, width, getFlags, _fonts }: CardProps) {
  const { run } = useBusyAction(item.onPress);
  const { title, subtitle, body, media, cardStyles = {} } = item;
  const frame = frameStyle(cardStyles);
  // The border takes its width on both sides: a card of 300 with a border of 1 leaves 298 for the
  // picture, or a third of that for a thumbnail.
  const innerWidth = width - 2 * Number(frame.borderWidth ?? 0);
  // The inner corners follow the inside of the border: a radius of 20 with a border of 1 gives 19.
  const corners = { borderRadius: innerRadius(frame) };
  // `||` also sends an empty position to "top". A disabled picture gives undefined, which matches
  // none of the places below; neither does an unknown name, so no picture is drawn then.
  const mediaPlace = media?.enabled ? media.position || 'top' : undefined;
  const fontFamily = _fonts?.body;

  // The head is drawn without texts too when the picture stands at the right, because the
  // thumbnail lives inside it.
  const content = (
    <View style={styles.content}>
      {media && mediaPlace === 'top' && <CardMedia media={media} width={innerWidth} />}
      {(isShown(title) || isShown(subtitle) || mediaPlace === 'right') && (
        <View style={styles.head}>
          <View style={styles.lines}>
            <Line line={title} look={[styles.title, { fontFamily }]} lineCount={2} />
            <Line line={subtitle} look={[styles.subtitle, { fontFamily }]} />
          </View>
          {media && mediaPlace === 'right' && (
            <View style={styles.thumbnail}>
              <CardMedia media={media} width={innerWidth / 3} />
            </View>
          )}
        </View>
      )}
      {media && mediaPlace === 'middle' && <CardMedia media={media} width={innerWidth} />}
      <Line line={body} look={[styles.body, { fontFamily }]} />
    </View>
  );

  // Two boxes share the work: the outer one carries frame and shadow, the inner one clips picture
  // and ripple to the rounded corners.
  return (
    <View role="listitem" style={[frame, { width }, Boolean(cardStyles.shadow) && styles.shadow]}>
      <View style={[styles.inside, corners]}>
        {run ? (
          <Ripple onPress={run} style={[styles.content, corners]}>
            {content}
          </Ripple>
        ) : (
          content
        )}
        <CardActions item={item} getFlags={getFlags} _fonts={_fonts} />
      </View>
    </View>
  );
});

/**
 * A line needs both the switch and a text that isn't empty, so an enabled but blank title doesn't
 * open a padded head.
 */
const isShown = (line?: CardText) => Boolean(line?.enabled && line.text);

function Line({
  line,
  look,
  lineCount,
}: {
  line?: CardText;
  look: TextStyle[];
  lineCount?: number;
}) {
  if (!isShown(line)) return null;
  // The record's own text style comes last and overrides the card's defaults, the font family
  // included.
  return (
    <Text numberOfLines={lineCount} style={[look, line?.styles?.text]}>
      {line?.text}
    </Text>
  );
}

/** What the frame's border leaves of its rounding. */
const innerRadius = ({ borderRadius, borderWidth }: ViewStyle) =>
  Math.max(0, Number(borderRadius ?? 0) - Number(borderWidth ?? 0));

const styles = StyleSheet.create({
  shadow: { boxShadow: '0px 2px 6px rgba(0, 0, 0, 0.16)' },
  inside: { flexGrow: 1, overflow: 'hidden' },
  content: { flexGrow: 1 },
  head: { flexDirection: 'row', gap: 12, padding: 12 },
  lines: { flex: 1, gap: 4 },
  thumbnail: { borderRadius: 6, overflow: 'hidden' },
  title: { fontSize: 20, fontWeight: '500', color: '#212121' },
  subtitle: { fontSize: 14, color: '#212121' },
  body: { fontSize: 16, color: '#212121', padding: 12 },
});
