export interface RatingLook {
  numberOfStars?: number;
  /** "star" for stars with halves; anything else draws the two icons below. */
  iconType?: string;
  setIcon?: string;
  unsetIcon?: string;
  activeColor?: string;
  inactiveColor?: string;
}

/** The icon at each position of the row, and its colour. */
export function ratingIcons(
  rating: number,
  { numberOfStars = 5, iconType, setIcon, unsetIcon, activeColor, inactiveColor }: RatingLook,
): { name: string; color?: string }[] {
  return Array.from({ length: numberOfStars }, (_, position) => {
    const share = rating - position;
    const isSet = share >= 0.5;
    const custom = isSet ? setIcon : unsetIcon;
    if (iconType !== 'star' && custom) {
      return { name: custom, color: isSet ? activeColor : inactiveColor };
    }
    if (share <= 0) return { name: 'star-border', color: inactiveColor };
    return { name: share > 0.5 ? 'star' : 'star-half', color: activeColor };
  });
}
