import type { PlainAction, RandomState } from '../types';

const EVALUATE_RANDOM_NUMBER = 'EVALUATE_RANDOM_NUMBER';
const RESET_RANDOM_NUMBERS = 'RESET_RANDOM_NUMBERS';

const initialState: RandomState = { numbers: [] };

/** Draws a whole number from `offset` to `offset` + `multiple`, both included. */
export const evaluateRandomNumber = (meta: {
  id: string;
  componentId: string;
  multiple: number;
  offset: number;
}) => ({ type: EVALUATE_RANDOM_NUMBER, meta });

/** Forgets the numbers of one screen, or all of them. */
export const resetRandomNumbers = (componentId?: string) => ({
  type: RESET_RANDOM_NUMBERS,
  meta: { componentId },
});

/** The first number drawn under an id stays the valid one. */
export const getRandomNumber = (state: RandomState, id: string) =>
  state.numbers.find((number) => number.id === id)?.value;

export const createRandomHash = (formulaId: string, objectId: string, index: string) =>
  [objectId, formulaId, index].join('/');

export function random(state: RandomState = initialState, action: PlainAction): RandomState {
  // The stored copy may be damaged.
  const current = Array.isArray(state.numbers) ? state : initialState;

  if (action.type === EVALUATE_RANDOM_NUMBER) {
    const { id, componentId, multiple, offset } = (
      action as unknown as ReturnType<typeof evaluateRandomNumber>
    ).meta;
    if (!Number.isFinite(multiple) || !Number.isFinite(offset)) return current;
    const value = Math.round(Math.random() * multiple + offset);
    return { numbers: [...current.numbers, { id, componentId, value }] };
  }
  if (action.type === RESET_RANDOM_NUMBERS) {
    const { componentId } = (action as unknown as ReturnType<typeof resetRandomNumbers>).meta;
    const kept = componentId
      ? current.numbers.filter((number) => number.componentId !== componentId)
      : [];
    return kept.length === current.numbers.length ? current : { numbers: kept };
  }
  return current;
}
