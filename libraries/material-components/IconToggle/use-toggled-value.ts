import { useState } from 'react';
import type { AutosaveInput, RunAction } from '../../../runtime/types';

/** A value that the user chose and that the stored one may not show yet. */
interface Choice {
  value: boolean;
}

interface SwitchActions {
  activeActions?: RunAction | null;
  inactiveActions?: RunAction | null;
  clickActions?: RunAction | null;
}

/**
 * Shows the user's choice at once and the stored value again as soon as that has moved on. A choice
 * that could not be written is taken back.
 */
export function useToggledValue(
  input: AutosaveInput<boolean> | null | undefined,
  { activeActions, inactiveActions, clickActions }: SwitchActions,
): { value: boolean; toggle: () => Promise<void> } {
  const [choices, setChoices] = useState<readonly Choice[]>([]);
  const [lastStored, setLastStored] = useState(input?.value);

  if (input?.value !== lastStored) {
    setLastStored(input?.value);
    if (choices.length > 0 && Boolean(input?.value) !== choices[0].value) {
      setChoices(choices.slice(1));
    }
  }
  const value = Boolean(choices.length > 0 ? choices.at(-1)?.value : input?.value);

  const toggle = async () => {
    if (!input?.onChange) return;
    const choice = { value: !value };
    const takeBack = () => setChoices((current) => current.filter((other) => other !== choice));
    setChoices((current) => [...current, choice]);

    if ((await input.onChange(choice.value)) === false) return takeBack();
    const switched = choice.value
      ? await run(activeActions, 'active actions failed')
      : await run(inactiveActions, 'inactive actions failed');
    const clicked = await run(clickActions, 'click actions failed');
    if (!switched || !clicked) takeBack();
  };
  return { value, toggle };
}

/** False when the action tells that it did not run to its end. */
async function run(action: RunAction | null | undefined, failure: string): Promise<boolean> {
  if (typeof action !== 'function') return true;
  try {
    return (await action()) !== false;
  } catch (error) {
    console.error(failure, error);
    return true;
  }
}
