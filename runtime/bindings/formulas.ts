import { type DataType, dataTypes } from '../constants';
import { createRandomHash, evaluateRandomNumber, getRandomNumber } from '../store/random';
import type { Formula, FormulaNode, FormulaOperator } from '../types';
import { empty } from './conditions';
import type { Evaluate, StateContext } from './context';
import { fromDays, readDate, serializeDate, toDays } from './dates';
import { convertToMiles, kilometersBetweenLocations } from './distance';
import { parseStringToNumber } from './numbers';
import { getBindingDataType, isBinding } from './sources';

/** What all nodes of one formula are computed with. */
interface Computation {
  formula: Formula;
  context: StateContext;
  evaluate: Evaluate;
  /** The object that shows the result. */
  objectId?: string;
}

/**
 * The result of a formula: a number, or a date as text; null when the values do not give one.
 * Dates take part as days since 1970.
 */
export function evaluateFormula(
  formula: Formula,
  context: StateContext,
  evaluate: Evaluate,
  objectId?: string,
): number | string | null | undefined {
  if (empty(formula.parsedFormula)) return undefined;
  const result = evaluateFormulaSub(formula.parsedFormula, '0', {
    formula,
    context,
    evaluate,
    objectId,
  });

  const outputType = formula.outputDataType ?? getFormulaDataType(formula.formula);
  if (!isDate(outputType)) {
    return empty(result) || Number.isNaN(Number(result)) ? null : Number(result);
  }
  const days = Number(result);
  if (!days) return null;
  const date = serializeDate(fromDays(days));
  return outputType === dataTypes.DATE_ONLY ? date.split('T')[0] : date;
}

const isDate = (dataType: DataType) =>
  dataType === dataTypes.DATE || dataType === dataTypes.DATE_ONLY;

/** One date among the tokens makes the result a date. */
const getFormulaDataType = (tokens: unknown[]): 'date' | 'number' =>
  tokens.some((token) => isDate(getBindingDataType(token))) ? dataTypes.DATE : dataTypes.NUMBER;

type Operation = (a: number, b: number, c: number, d: number) => number;

const operations: Record<Exclude<FormulaOperator, 'random'>, Operation> = {
  sum: (a, b) => a + b,
  subtraction: (a, b) => a - b,
  product: (a, b) => a * b,
  division: (a, b) => a / b,
  negative: (a) => -a,
  round: (a) => Math.round(a),
  floor: (a) => Math.floor(a),
  abs: (a) => Math.abs(a),
  sqrt: (a) => Math.sqrt(a),
  pow: (a, b) => a ** b,
  log10: (a) => Math.log10(a),
  kilometers,
  miles: (...coordinates) => convertToMiles(kilometers(...coordinates)),
};

function kilometers(latitude: number, longitude: number, latitude2: number, longitude2: number) {
  return kilometersBetweenLocations(
    { latitude, longitude },
    { latitude: latitude2, longitude: longitude2 },
  );
}

/** The index tells a node from the others of its formula: a random number is kept under it. */
function evaluateFormulaSub(node: FormulaNode, index: string, computation: Computation): unknown {
  if (!Array.isArray(node)) return evaluateLeaf(node, computation);

  const [operator, ...operands] = node;
  const [a, b, c, d] = operands.map((operand, position) =>
    Number(evaluateFormulaSub(operand, `${index}.${position}`, computation)),
  );
  if (operator === 'random') return evaluateRandomValue(a, b, index, computation);
  return operations[operator]?.(a, b, c, d) ?? 0;
}

function evaluateLeaf(leaf: Exclude<FormulaNode, unknown[]>, { context, evaluate }: Computation) {
  // The display format would turn numbers and dates into texts. A label may share the binding.
  const value = evaluate(isBinding(leaf) ? { ...leaf, format: undefined } : leaf, context);
  if (!isDate(getBindingDataType(leaf))) return parseStringToNumber(value);
  return value === null ? 0 : toDays(readDate(value));
}

/**
 * A whole number between the bounds. An object keeps the number that it drew until its screen is
 * visited again; the rows of a list draw anew each time.
 */
function evaluateRandomValue(
  lowest: number,
  highest: number,
  index: string,
  { formula, context, objectId }: Computation,
): number | undefined {
  const span = highest - lowest;
  const store = context.getStore?.();
  if (context.listItemId || !objectId || !store) {
    return Math.round(Math.random() * span + lowest);
  }
  const id = createRandomHash(formula.id ?? '', objectId, index);
  // What was drawn a moment ago is in the store alone.
  const getKept = () =>
    getRandomNumber(context.state.random, id) ?? getRandomNumber(store.getState().random, id);
  if (getKept() === undefined) {
    const { componentId = '' } = formula;
    store.dispatch(evaluateRandomNumber({ id, componentId, multiple: span, offset: lowest }));
  }
  return getKept();
}
