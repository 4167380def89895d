import type { Route } from '../types';
import { mapObject } from '../values/maps';
import { hashObject } from './data';

/**
 * The ids of openings say what was opened and how often in this run. So they tell one opening from the next,
 * and what the last run has stored finds its screen again.
 */
export const getOpeningId = (name: string, count: number): string => `${name} ${count}`;

/** The same for all openings of a screen with the same parameters, also by a link, which holds only texts. */
export const getOpeningName = ({ target, params = {} }: Route): string =>
  `${target} ${hashObject(mapObject(params, (value) => (typeof value === 'number' ? String(value) : value)))}`;

export const isOpeningOf = (openingId: string, screenId: string): boolean =>
  openingId.startsWith(`${screenId} `);

/** After a restart, the first opening takes over from the last one of its name. */
export const asFirstOpening = (openingId: string): string => openingId.replace(/\d+$/, '1');
