import type { Opening, Services } from '../types';

/** Something that lives as long as a screen stays open, also while other screens keep it from being drawn. */
export function perOpening<Kept>(create: () => Kept) {
  const openings = new WeakMap<Opening, Kept>();
  return ({ getOpening }: Pick<Services, 'getOpening'>): Kept => {
    const opening = getOpening();
    const kept = openings.get(opening) ?? create();
    openings.set(opening, kept);
    return kept;
  };
}
