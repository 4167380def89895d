import { useEffect } from 'react';
import { useSavedValue } from '../../components/bound-value';
import { bindingTypes, inputTypes } from '../../constants';
import { markSecret } from '../../store/form-inputs';
import type { BaseProps, Binding } from '../../types';
import { useField, useInputId } from '../use-field';
import { acceptText } from './accepted-text';
import { doesBindingContainRandomFormula } from './random-default';

/** The text in a field, which shows at once and is stored when the typing pauses. */
export function useTypedText(props: BaseProps) {
  const { object, listItemId } = props;
  const { defaultValue, inputType } = object.attributes ?? {};
  const inputId = useInputId(object);
  const text = useSavedValue(defaultValue, listItemId);
  const isFirstOnly = text === undefined || doesBindingContainRandomFormula(defaultValue);
  const { shown, enterSoon, storeNow } = useField(inputId, {
    newDefault: text ?? getFirstText(props),
    rule: isFirstOnly ? 'ifEmpty' : 'always',
  });

  useEffect(() => {
    // Before anything is written: what is stored on the device must not hold passwords.
    if (inputType === inputTypes.PASSWORD) markSecret(inputId);
  }, [inputType, inputId]);

  return {
    text: typeof shown === 'string' || typeof shown === 'number' ? String(shown) : '',
    type: (typed: string) => {
      const accepted = acceptText(typed, object.attributes);
      if (accepted !== undefined) enterSoon(accepted);
    },
    storeNow,
  };
}

/** An object's own binding gives the text that a field begins with: what it brings later changes nothing. */
function getFirstText({ object, bindingData }: BaseProps): unknown {
  const { bindingType } = (object.dataBinding ?? {}) as Partial<Binding>;
  return bindingType === bindingTypes.SET_TEXT ? bindingData : undefined;
}
