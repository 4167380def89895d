import { isMap } from '../../values/maps';

/** Whether a default is drawn anew at each evaluation: it must not replace what somebody typed. */
export function doesBindingContainRandomFormula(binding: unknown): boolean {
  if (Array.isArray(binding)) return binding.some(doesBindingContainRandomFormula);
  return isMap(binding) && holdsRandom(binding.parsedFormula);
}

const holdsRandom = (formula: unknown): boolean =>
  Array.isArray(formula) && formula.some((node) => node === 'random' || holdsRandom(node));
