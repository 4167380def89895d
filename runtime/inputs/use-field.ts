import { useEffect, useMemo, useState } from 'react';
import { useSelector, useStore } from 'react-redux';
import { chooseShown, type DefaultRule } from '../bindings/shown-value';
import { DEBOUNCE_TIME } from '../constants';
import { useServices } from '../context/services';
import { changeValue, getInputsOf, getValue, setDefaultValue } from '../store/form-inputs';
import type { LayoutNode, RootState } from '../types';
import { debounce } from '../values/timing';

/** The key of an input that has a value of its own in each row of a list. */
export const useInputId = ({ id }: Pick<LayoutNode, 'id'>): string =>
  [...useServices().getBindingsList(), id].join('.');

interface FieldDefault {
  /** Undefined as long as it is not known. */
  newDefault?: unknown;
  /** For some fields it depends on what is stored. */
  rule?: DefaultRule | ((stored: unknown) => DefaultRule);
  /** Somebody is about to enter something that is no value yet. */
  isBusy?: boolean;
}

/** The value that a field shows, and the ways to enter another one. */
export function useField(
  inputId: string,
  { newDefault, rule = 'always', isBusy = false }: FieldDefault = {},
) {
  const { dispatch } = useStore<RootState>();
  const opening = useServices().getOpening();
  const stored = useSelector((state: RootState) => getValue(state, opening, inputId));
  const lastDefault = useSelector(
    (state: RootState) => getInputsOf(state, opening).defaultValues[inputId],
  );
  const isRestored = useSelector(
    (state: RootState) => getInputsOf(state, opening).restored?.[inputId],
  );
  const [typed, setTyped] = useState<unknown>();
  const candidates = {
    typed: isBusy ? null : typed,
    stored,
    isRestored,
    lastDefault,
    newDefault,
  };
  const source = chooseShown(candidates, typeof rule === 'function' ? rule(stored) : rule);

  const entry = useMemo(() => {
    const write = (value: unknown) => {
      dispatch(changeValue(opening, inputId, value));
      setTyped(undefined);
    };
    const writeSoon = debounce(write, DEBOUNCE_TIME);
    return {
      enter: (value: unknown) => {
        writeSoon.cancel();
        write(value);
      },
      /** Shows at once, and is stored when nothing else has followed for a moment. */
      enterSoon: (value: unknown) => {
        setTyped(value);
        writeSoon(value);
      },
      storeNow: writeSoon.flush,
      drop: () => {
        writeSoon.cancel();
        setTyped(undefined);
      },
    };
  }, [dispatch, opening, inputId]);
  useEffect(() => entry.drop, [entry]);

  useEffect(() => {
    if (source !== 'newDefault') return;
    entry.drop();
    dispatch(setDefaultValue(opening, inputId, newDefault));
  }, [source, newDefault, entry, dispatch, opening, inputId]);

  return { ...entry, shown: candidates[source] };
}
