import {
  bindingTypes,
  type Comparator,
  comparatorDistanceUnits,
  comparators,
  type DataType,
  dataTypes,
  formatters,
  numberFormats,
} from '../runtime/constants';
import type {
  Binding,
  BindingOptions,
  FilterCondition,
  Format,
  Formula,
  FormulaNode,
  FormulaOperator,
  Source,
  TextWithBindings,
} from '../runtime/types';
import type { Chain } from './sources';

/** Bound values: what a screen shows or compares of the chains in `sources.ts`. */

interface BindingSettings extends BindingOptions {
  /** A stored id, or a name by which other objects of the screen refer to the binding. */
  id?: string;
  format?: Format;
}

export function bound(source: Source, { id, format, ...options }: BindingSettings = {}): Binding {
  return {
    type: 'binding',
    bindingType: bindingTypes.LIBRARY_PROP,
    source,
    ...(id && { id }),
    ...(format && { format }),
    ...(Object.keys(options).length > 0 && { options }),
  };
}

/** 5/7/2024 6:30 PM */
export const dateTime = (date: Chain) =>
  bound(date, { format: { type: formatters.date.ABSOLUTE_DATETIME } });

/** 6:30 PM */
export const time = (date: Chain) => bound(date, { format: { type: formatters.date.TIME } });

/** "in 3 days", "2 hours ago" */
export const fromNow = (date: Chain) => bound(date, { format: { type: formatters.date.RELATIVE } });

/** 1,250 */
export const commas = (number: Source, affixes: Omit<Format, 'type'> = {}) =>
  bound(number, { format: { type: numberFormats.COMMAS, ...affixes } });

export type Piece = string | Chain | Binding | Formula;

/** Texts and values, joined as they stand. A value that is missing leaves no gap. */
export const text = (...pieces: Piece[]): TextWithBindings => pieces.map(asPiece);

/** A chain on its own is a value to show; everything else is what it is. */
export const asPiece = (piece: Piece): Source =>
  typeof piece === 'object' && piece.type !== 'binding' && piece.type !== 'formula'
    ? bound(piece)
    : piece;

/** A value, or an operator with its operands: `['product', ['subtraction', until, now()], 24]`. */
type Calculation = Chain | number | [FormulaOperator, ...Calculation[]];

/** Calculates with values. Dates count in days. */
export function formula(calculation: Calculation, outputDataType?: DataType): Formula {
  const bindings: Binding[] = [];
  const parse = (node: Calculation): FormulaNode => {
    if (typeof node === 'number') return node;
    if (Array.isArray(node)) {
      const [operator, ...operands] = node;
      return [operator, ...operands.map(parse)];
    }
    const binding = bound(node);
    bindings.push(binding);
    return binding;
  };
  const parsedFormula = parse(calculation);
  return {
    type: 'formula',
    formula: bindings,
    parsedFormula,
    outputDataType: outputDataType ?? dataTypes.NUMBER,
  };
}

export interface Comparison {
  comparator: Comparator;
  comparison?: Source;
  comparison2?: Source;
  comparatorOptions?: Record<string, Source>;
}

/** Tests of a value, for `shownIf`, for conditional actions and, with a field, for lists. */
export const is = {
  true: (): Comparison => ({ comparator: comparators.TRUE }),
  /** False or null. A value that has not been loaded is neither true nor false. */
  false: (): Comparison => ({ comparator: comparators.FALSE }),
  equalTo: (value: Source): Comparison => ({ comparator: comparators.EQUAL, comparison: value }),
  not: (value: Source): Comparison => ({ comparator: comparators.NOT_EQUAL, comparison: value }),
  /** A text or a date that is there. */
  filled: (): Comparison => ({ comparator: comparators.NOT_EQUAL }),
  missing: (): Comparison => ({ comparator: comparators.EQUAL }),
  /** A text in which these letters stand somewhere. */
  containing: (value: Source): Comparison => ({
    comparator: comparators.CONTAINS,
    comparison: value,
  }),
  above: (value: Source): Comparison => ({
    comparator: comparators.GREATER_THAN,
    comparison: value,
  }),
  atLeast: (value: Source): Comparison => ({
    comparator: comparators.GREATER_THAN_OR_EQUAL,
    comparison: value,
  }),
  below: (value: Source): Comparison => ({ comparator: comparators.LESS_THAN, comparison: value }),
  between: (from: Source, to: Source): Comparison => ({
    comparator: comparators.BETWEEN,
    comparison: from,
    comparison2: to,
  }),
  /** Nearer to the place than so many miles; without miles, anywhere. */
  within: (miles: Source, place: Source): Comparison => ({
    comparator: comparators.DISTANCE_LESS_THAN,
    comparison: place,
    comparatorOptions: { unit: comparatorDistanceUnits.MILES, radius: miles },
  }),
};

/**
 * A condition of a list: `every(TABLES.users).where(having(users.vendor, is.true()))`. The field of a
 * related record is reached from the list's own row: `rowOf(TABLES.users, 'vendors').related(...)`.
 */
export const having = (field: string | Chain, comparison: Comparison): FilterCondition => ({
  fieldId: typeof field === 'string' ? field : bound(field),
  ...comparison,
});

/** Shows an object only while the comparison holds; hidden, it takes no room. */
export const shownIf = (value: Source, comparison: Comparison, id?: string): Binding => ({
  type: 'binding',
  bindingType: bindingTypes.VISIBILITY,
  source: value,
  ...(id && { id }),
  ...comparison,
  options: { affectLayout: true },
});
