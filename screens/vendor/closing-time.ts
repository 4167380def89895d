import { now } from '../shared/sources';

const MINUTES_A_DAY = 24 * 60;

/** Customers see vendors until their closing time: one that has passed takes them off the lists. */
export const justPassed = () => now(-5 / MINUTES_A_DAY);
