import type { Transition } from '../constants';

/** Record ids under "datasource id.table id", and whatever else a navigation hands over. */
export type RouteParams = Record<string, unknown>;

export interface Route {
  /** A screen id, "navigation.back", or one of the password screens. */
  target?: string;
  params?: RouteParams;
  transition?: Transition;
}

/**
 * A screen from the move that leads there until it is closed, also while others cover it. Whatever belongs
 * to it is kept and found by this: the same screen, opened again with the same parameters, is another one.
 */
export interface Opening extends Route {
  /** Never given twice in one run of the app. */
  readonly id: string;
  params: RouteParams;
}
