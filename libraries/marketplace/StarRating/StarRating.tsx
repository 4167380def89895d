import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import type { AutosaveInput, RunAction } from '../../../runtime/types';
import { fade } from '../../parts/colors';
import { Ripple } from '../../parts/Ripple';
import { type RatingLook, ratingIcons } from './rating-icons';

/** A number, or what holds it. */
type Rating = number | { value?: number | null } | null | '';

export interface StarRatingProps extends RatingLook {
  editable?: boolean;
  /** Shown unless the rating is editable. */
  rating?: Rating;
  ratingEditable?: AutosaveInput<Rating>;
  starSize?: number;
  /** Called with the tapped rating. */
  action?: RunAction | null;
}

/** A row of icons that shows a rating and, if it may, takes a new one. */
export function StarRating({
  editable = false,
  rating = 0,
  ratingEditable,
  starSize = 24,
  action,
  ...look
}: StarRatingProps) {
  const stored = numberOf(editable ? ratingEditable?.value : rating);
  /** The tapped rating, until the stored one has caught up with it. */
  const [tapped, setTapped] = useState<number>();
  if (tapped === stored) setTapped(undefined);
  const shown = (editable && tapped) || stored;
  const icons = ratingIcons(shown, look);

  const rate = async (next: number) => {
    const write = editable ? ratingEditable?.onChange?.(next) : undefined;
    if (write) setTapped(next);
    void action?.(next);
    if ((await write) === false) setTapped((current) => (current === next ? undefined : current));
  };

  if (!editable && !action) {
    return (
      <View
        role="img"
        aria-label={`${Math.round(shown * 10) / 10} of ${icons.length}`}
        style={styles.row}
      >
        {icons.map(({ name, color }, position) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: an icon is its position.
          <MaterialIcon key={position} name={name} size={starSize} color={color} />
        ))}
      </View>
    );
  }
  return (
    <View role="radiogroup" aria-label="Rating" style={styles.row}>
      {icons.map(({ name, color }, position) => (
        <Ripple
          // biome-ignore lint/suspicious/noArrayIndexKey: an icon is its position.
          key={position}
          role="radio"
          centered
          rippleColor={fade(color ?? '#000', 0.2)}
          aria-label={`${position + 1} of ${icons.length}`}
          aria-checked={shown === position + 1}
          onPress={() => rate(position + 1)}
          style={[styles.touchable, { borderRadius: starSize }]}
        >
          <MaterialIcon name={name} size={starSize} color={color} />
        </Ripple>
      ))}
    </View>
  );
}

function numberOf(rating: Rating | undefined): number {
  const value = typeof rating === 'object' && rating !== null ? rating.value : rating;
  return Number(value) || 0;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  /** Larger than the icon, without moving it. */
  touchable: { padding: 8, margin: -8 },
});
