import type { Transition } from '../constants';

/** Record ids under "datasource id.table id", and whatever else a navigation hands over. */
export type RouteParams = Record<string, unknown>;

export interface Route {
  /** A screen id, "navigation.back", or one of the password screens. */
  target?: string;
  params?: RouteParams;
  transition?: Transition;
}
