import type { RouteParams, Services } from '../types';

/**
 * Something that lives as long as a screen stays open, also while other screens keep it from being
 * drawn. Each opening of a screen has a record of parameters of its own, which tells it from the next.
 */
export function perOpening<Kept>(create: () => Kept) {
  const openings = new WeakMap<RouteParams, Kept>();
  return ({ getParams }: Pick<Services, 'getParams'>): Kept => {
    const params = getParams();
    const kept = openings.get(params) ?? create();
    openings.set(params, kept);
    return kept;
  };
}
