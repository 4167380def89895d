import { useEffect, useState } from 'react';
import { useBoundValue } from '../../components/bound-value';
import { bindingTypes, type InputType, inputTypes } from '../../constants';
import { usePresence } from '../../context/presence';
import { markSecret } from '../../store/form-inputs';
import type { BaseProps, Binding } from '../../types';
import {
  useDelayedWrite,
  useInput,
  useInputId,
  useResetOnLeave,
  useUpdate,
} from '../connect-input';
import { validateNumberInputValue } from './number-input';
import { doesBindingContainRandomFormula } from './random-default';

/**
 * The text in a field, which shows at once and reaches the store when the typing pauses. While its
 * screen is covered the field keeps its text, whatever happens to the stored value.
 */
export function useTypedText(props: BaseProps, takeFocus: () => void) {
  const { object, formSubmitSuccess, listItemId } = props;
  const { topScreen, active } = usePresence();
  const { attributes = {} } = object;
  const inputId = useInputId(object);
  const input = useInput(inputId);
  const stored = asText(input.value);
  const boundDefault = useBoundValue(attributes.defaultValue, listItemId);
  const defaultValue = boundDefault || getBoundText(props);

  const [text, setText] = useState(() => asText(defaultValue) || stored || '');
  const write = useDelayedWrite(inputId, asText);

  /** Takes a text, typed or stored. One that the field refuses leaves it as it was. */
  const change = (typed: string, isStored = false) => {
    const { maxLength, inputType } = attributes;
    if (maxLength && typed.length > maxLength) return;
    if (typed && inputType === inputTypes.NUMBER && !validateNumberInputValue(typed)) return;
    const accepted = tidy(typed, inputType);
    setText(accepted);
    // Writing back what has just come would undo a reset that follows at once.
    if (!isStored || accepted !== typed) write(accepted);
  };

  const applyDefault = () => {
    setText(asText(defaultValue) ?? '');
    input.setDefaultValue(defaultValue);
    input.changeValue(defaultValue);
  };

  useEffect(() => {
    // Before anything is written: what is stored on the device must not hold passwords.
    if (attributes.inputType === inputTypes.PASSWORD) markSecret(inputId);
  }, [attributes.inputType, inputId]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only what holds at the first drawing.
  useEffect(() => {
    if (defaultValue) applyDefault();
    if (attributes.autoFocus) takeFocus();
  }, []);

  useUpdate({ boundDefault, stored, formSubmitSuccess, active, topScreen }, (previous) => {
    if (!topScreen) return;
    const isRandom = doesBindingContainRandomFormula(attributes.defaultValue);
    if (boundDefault !== previous.boundDefault && !isRandom) applyDefault();
    if (stored !== previous.stored) change(stored ?? '', true);
    // Cleared while another screen lay above: the text is still on show, so it is what will be sent.
    else if (!previous.topScreen && stored === undefined && text) input.changeValue(text);
    if (formSubmitSuccess && !previous.formSubmitSuccess) change('');
    if (attributes.autoFocus && active && !previous.active) takeFocus();
  });

  useResetOnLeave(object);
  return { text, change, writeNow: write.flush };
}

/** Phones put a blank after an address that they suggest: nobody would see what is wrong with it. */
function tidy(text: string, inputType?: InputType): string {
  if (inputType === inputTypes.EMAIL) return text.trim();
  return inputType === inputTypes.LOWERCASE ? text.toLowerCase() : text;
}

const asText = (value: unknown): string | undefined => {
  if (typeof value === 'number') return String(value);
  return typeof value === 'string' ? value : undefined;
};

/** An object's own binding can give its first text. */
function getBoundText({ object, bindingData }: BaseProps): unknown {
  const { bindingType } = (object.dataBinding ?? {}) as Partial<Binding>;
  return bindingType === bindingTypes.SET_TEXT ? bindingData : undefined;
}
