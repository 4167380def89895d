import type { Values } from '../records/records';

/** One record of the sample data. Others point to it by its name. */
export interface SampleRecord {
  name: string;
  tableId: string;
  createdAt: string;
  values: Values;
  /** Relation field to the names of the related records. */
  links: Record<string, string[]>;
}

const HOUR = 60 * 60 * 1000;
const QUARTER = HOUR / 4;

/** Sample times lie around the start of the service, so that somebody is always open. */
export class Clock {
  constructor(readonly now = new Date()) {}

  /** To the quarter, as people say it; counted in hours from now, negative ones are past. */
  at(hours: number): string {
    const instant = this.now.getTime() + hours * HOUR;
    return new Date(Math.round(instant / QUARTER) * QUARTER).toISOString();
  }

  daysAgo(days: number): string {
    return this.at(-24 * days);
  }

  nextMidnight(): Date {
    const { now } = this;
    return new Date(now.getFullYear(), now.getMonth(), now.getDate() + 1);
  }
}
