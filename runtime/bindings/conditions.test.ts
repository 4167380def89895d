import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest';
import { evaluateCondition } from './conditions';
import { kilometersBetweenLocations } from './distance';

type Case = [...Parameters<typeof evaluateCondition>, expected: boolean];

const check = (...[value, comparator, type, a, b, options, expected]: Case) =>
  expect(evaluateCondition(value, comparator, type, a, b, options)).toBe(expected);

const none = undefined;

describe('conditions', () => {
  it.each<Case>([
    // An absent value meets nothing but "==" and "!=".
    [none, 'false', 'boolean', none, none, none, false],
    [null, 'false', 'boolean', none, none, none, true],
    [none, '==', 'text', none, none, none, true],
    [none, '!=', 'text', 'x', none, none, true],
    // A zero is a value.
    [0, '==', 'number', none, none, none, false],
    [0, '!=', 'number', none, none, none, true],
    [0, '==', 'text', none, none, none, false],
    [0, '==', 'number', '0', none, none, true],
    // Numbers may come as texts.
    [' 12 ', '==', 'number', '12', none, none, true],
    [' 12 ', '==', 'text', '12', none, none, false],
    ['12px', '>', 'number', 1, none, none, false],
    [3, '>=', 'number', '1', none, none, true],
    [1, '>=', 'number', '1', none, none, true],
    [3, '>', 'number', '3', none, none, false],
    [3, '<', 'number', '3', none, none, false],
    [' ', '<', 'number', 1, none, none, false],
    [5, 'between', 'number', 1, 5, none, false],
    [1, 'between', 'number', 1, 5, none, true],
    [5, 'between', 'number', 5, 1, none, false],
    // Texts
    ['Taco Truck', 'contains', 'text', ' taco ', none, none, true],
    ['Taco Truck', 'contains', 'text', 'TRUCK', none, none, true],
    ['x', 'contains', 'text', none, none, none, true],
    [null, 'contains', 'text', 'nul', none, none, false],
    [null, 'contains', 'text', '', none, none, true],
    // Lists
    [[{ id: 7 }], 'listContains', 'object', { id: 7 }, none, none, true],
    [[7], 'listNotContains', 'object', { id: 7 }, none, none, false],
    [null, 'listContains', 'object', { id: 7 }, none, none, false],
    ['anything', 'foo' as '==', 'text', 'anything', none, none, false],
  ])('%j %s (%s) %j %j %j', check);
});

describe.each(['America/Chicago', 'UTC', 'Asia/Kolkata'])('dates in %s', (zone) => {
  beforeAll(() => void vi.stubEnv('TZ', zone));
  afterAll(() => void vi.unstubAllEnvs());

  const at = (time: string) => `2024-05-01T${time}`;
  const visibility = { isVisibility: true, now: () => Date.parse('2024-05-01T12:00:00Z') };

  it.each<Case>([
    [at('10:05:30'), '==', 'date', at('10:05:10'), none, none, true],
    [at('10:05:30'), '>', 'date', at('10:05:10'), none, none, false],
    [at('10:05:30'), '>=', 'date', at('10:05:10'), none, none, true],
    // The same instant in two forms, which differ as texts.
    ['2024-05-01T14:00:00Z', '>=', 'date', '2024-05-01T09:00:00-05:00', none, none, true],
    ['2024-05-01T14:00:00Z', '!=', 'date', '2024-05-01T09:00:00-05:00', none, none, false],
    ['Invalid date', '>=', 'date', at('10:00:00'), none, none, false],
    [null, '<', 'date', at('10:00:00'), none, none, false],
    [none, '==', 'date', '2024-05-01T12:00:00Z', none, visibility, false],
    [at('11:00:00'), 'between', 'date', at('12:00:00'), at('11:00:00'), none, true],
    [at('12:00:00'), 'between', 'date', at('12:00:00'), at('11:00:00'), none, false],
    ['2024-05-01T23:30:00-04:00', '==', 'dateOnly', '2024-05-01', none, none, true],
    ['2024-05-02', '>', 'dateOnly', '2024-05-01T23:30:00-04:00', none, none, true],
    // Without a date to compare with, filters let pass; visibility compares with now.
    [null, '>', 'date', none, none, none, true],
    [null, '>', 'date', none, none, visibility, false],
    ['2024-05-01T12:01:00Z', '>', 'date', none, none, visibility, true],
    [null, '!=', 'date', '', none, none, false],
    [null, '==', 'date', '', none, none, true],
    [at('10:00:00'), '==', 'date', none, none, none, false],
    [at('10:00:00'), 'between', 'date', at('11:00:00'), none, none, true],
  ])('%j %s (%s) %j %j %j', check);
});

describe('distances', () => {
  const place = (latitude: number) => ({ coordinates: { latitude, longitude: 0 } });
  const here = place(0);
  const kilometers = (distance: number) => place(distance / 111.3310623);
  const miles = { unit: 'miles', radius: '25' };

  it.each<Case>([
    [kilometers(40.2), 'distanceLessThan', 'location', here, none, miles, true],
    [kilometers(40.3), 'distanceLessThan', 'location', here, none, miles, false],
    [kilometers(40.3), 'distanceLessThan', 'location', null, none, miles, true],
    [kilometers(999), 'distanceLessThan', 'location', here, none, { unit: 'miles' }, true],
    [null, 'distanceLessThan', 'location', here, none, miles, false],
  ])('%j %s (%s) %j %j %j', check);

  it('are those on the globe', () => {
    const wichita = { latitude: 37.6872, longitude: -97.3301 };
    const kansasCity = { latitude: 39.0997, longitude: -94.5786 };
    const newYork = { latitude: 40.7128, longitude: -74.006 };
    expect(kilometersBetweenLocations(wichita, kansasCity)).toBeCloseTo(287, 0);
    expect(kilometersBetweenLocations(newYork, wichita)).toBeCloseTo(2034, 0);
  });

  it('fail for a unit that is none', () => {
    const options = { unit: 'yards', radius: 1 };
    expect(() =>
      evaluateCondition(here, 'distanceLessThan', 'location', here, none, options),
    ).toThrow('Unknown unit: yards');
  });
});
