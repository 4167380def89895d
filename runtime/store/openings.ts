import type { Route } from '../types';
import { hashObject } from './data';

/**
 * The ids of openings say what was opened and how often in this run. So they tell one opening from the next,
 * and what the last run has stored finds its screen again.
 */
export const getOpeningId = (name: string, count: number): string => `${name} ${count}`;

/** The same for all openings of a screen with the same parameters. */
export const getOpeningName = ({ target, params }: Route): string =>
  `${target} ${hashObject(params)}`;

export const isOpeningOf = (openingId: string, screenId: string): boolean =>
  openingId.startsWith(`${screenId} `);

/** After a restart, the first opening takes over from the last one of its name. */
export const asFirstOpening = (openingId: string): string => openingId.replace(/\d+$/, '1');
