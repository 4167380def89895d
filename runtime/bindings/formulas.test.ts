/*
 * Runs parsed formulas through evaluateBinding against a small market store. The calculate helper
 * opens a new market for each call, stores the given values on user 7 and fixes the clock, so no
 * result depends on an earlier one. The last test shares one market between its draws instead,
 * because it checks what the store keeps.
 */
import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest';
import { resetRandomNumbers } from '../store/random';
import type { BindingSource, Formula, FormulaNode } from '../types';
import { evaluateBinding } from './evaluation';
import { bind, field, fromRoute, openMarket, record } from './fixtures/market';

const NOW = Date.parse('2024-05-01T12:00:00Z');
const clock: BindingSource = { type: 'dateTime', dataType: 'date' };
const vendor = record('users', fromRoute);
/**
 * The relative format is there to be ignored: a formula that took the displayed text instead of
 * the stored date could not calculate with it.
 */
const open = bind('open', field(vendor, 'open', 'date'), { format: { type: 'relativeDate' } });
const spots = bind('spots', { type: 'count', dataType: 'number', source: field(vendor, 'spots') });

function calculate(
  parsedFormula: FormulaNode,
  values: object = {},
  outputDataType: Formula['outputDataType'] = 'number',
  context: object = {},
) {
  const market = openMarket({ 'market.users': 7 });
  market.receive('users', [{ id: 7, ...values }]);
  const formula: Formula = { type: 'formula', id: 'f', formula: [], parsedFormula, outputDataType };
  return evaluateBinding(formula, { ...market.context, now: () => NOW, ...context });
}

describe('numbers', () => {
  const remaining: FormulaNode = ['subtraction', open, clock];
  // Dates subtract to days, so 24, 60 and 60 turn the difference into seconds: a minute and a half
  // comes back as 90.
  const seconds: FormulaNode = ['product', ['product', ['product', remaining, '24'], '60'], '60'];

  // A missing count adds as 0, but a missing number or date leaves no result, shown as empty text.
  // Division by zero stays infinite, and an unknown operator gives 0.
  it.each<[FormulaNode, object, unknown]>([
    [['sum', spots, '1'], { spots: 4 }, 5],
    [['sum', spots, '1'], {}, 1],
    [['sum', field(vendor, 'stars', 'number'), '1'], {}, ''],
    [['division', '1', '0'], {}, Number.POSITIVE_INFINITY],
    [['sqrt', '-1'], {}, ''],
    [['cube' as 'pow', '2'], {}, 0],
    [['negative', ['floor', '2,7']], {}, -2],
    [seconds, { open: '2024-05-01T12:01:30Z' }, 90],
    [seconds, { open: null }, ''],
  ])('%j of %j', (formula, values, result) => {
    const value = calculate(formula, values);
    if (typeof result === 'number') expect(value).toBeCloseTo(result, 3);
    else expect(value).toBe(result);
  });
});

describe.each([
  ['America/Chicago', '-05:00', '-06:00'],
  ['UTC', '+00:00', '+00:00'],
])('dates in %s', (zone, summer, winter) => {
  beforeAll(() => void vi.stubEnv('TZ', zone));
  afterAll(() => void vi.unstubAllEnvs());

  // Nine minutes past midnight in UTC is 18:09 on the day before in Chicago, so the day alone
  // differs too.
  it('are the same instant, to the minute that was picked', () => {
    const values = { open: '2026-01-01T00:09:00Z' };
    const hour = zone === 'UTC' ? '2026-01-01T00' : '2025-12-31T18';
    expect(calculate(open, values, 'date')).toBe(`${hour}:09:00${winter}`);
    expect(calculate(open, values, 'dateOnly')).toBe(hour.split('T')[0]);
  });

  // The fraction is a hair under two hours, so the result must be rounded to reach the full hour.
  it('are moved by days', () => {
    const hour = zone === 'UTC' ? '14' : '09';
    expect(calculate(['sum', clock, '0.083333333333333'], {}, 'date')).toBe(
      `2024-05-01T${hour}:00:00${summer}`,
    );
    // A result of zero days counts as no date.
    expect(calculate(['subtraction', clock, clock], {}, 'date')).toBe('');
  });
});

describe('random numbers', () => {
  it('are whole ones between the two bounds', () => {
    const draws = Array.from({ length: 100 }, () => calculate(['random', '100', '102']));
    expect([...new Set(draws)].sort()).toStrictEqual([100, 101, 102]);
  });

  // With a range this wide, two separate draws are hardly ever equal by chance.
  const dice: Formula = {
    type: 'formula',
    id: 'dice',
    componentId: 'screen',
    formula: [],
    parsedFormula: ['random', '1', '1000000'],
  };

  it('stay with their object until its screen is visited again', () => {
    const market = openMarket();
    const { store } = market;
    const draw = (more = {}) =>
      evaluateBinding(dice, { ...market.context, getStore: () => store, ...more });
    const first = draw();
    expect(draw()).toBe(first);
    // A list row draws anew and leaves the kept number alone, so only the reset below can change
    // the last draw.
    expect(draw({ listItemId: 1 })).not.toBe(first);
    store.dispatch(resetRandomNumbers('screen'));
    expect(draw()).not.toBe(first);
  });
});
