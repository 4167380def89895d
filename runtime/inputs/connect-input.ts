import { useEffect, useMemo, useRef } from 'react';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { DEBOUNCE_TIME } from '../constants';
import { perOpening } from '../context/per-opening';
import { useServices } from '../context/services';
import {
  changeValue,
  getRawValue,
  getValue,
  isUntouched,
  resetValue,
  setDefaultValue,
} from '../store/form-inputs';
import type { LayoutNode, RootState } from '../types';
import { debounce } from '../values/timing';

/** The key of an input that has a value of its own in each row of a list. */
export const useInputId = ({ id }: Pick<LayoutNode, 'id'>): string =>
  [...useServices().getBindingsList(), id].join('.');

/** An input keeps what people enter in the store, where actions, bindings and forms read it. */
export function useInput(inputId: string) {
  const dispatch = useDispatch();
  const value = useSelector((state: RootState) => getValue(state, inputId));
  return useMemo(
    () => ({
      value,
      changeValue: (newValue: unknown) => dispatch(changeValue(inputId, newValue)),
      /** Does nothing when the default is the one that was applied last. */
      setDefaultValue: (newValue: unknown) => dispatch(setDefaultValue(inputId, newValue)),
    }),
    [inputId, value, dispatch],
  );
}

const asItIs = (stored: unknown) => stored;

/**
 * Writes a value once no other one has followed for a moment. A field that leaves takes along what it
 * has not written.
 *
 * @param toShown how the field shows a stored value: what it shows already is not written
 */
export function useDelayedWrite(inputId: string, toShown = asItIs) {
  const store = useStore<RootState>();
  const writer = useMemo(
    () =>
      debounce((value: unknown) => {
        if (value === toShown(getValue(store.getState(), inputId))) return;
        store.dispatch(changeValue(inputId, value));
      }, DEBOUNCE_TIME),
    [store, inputId, toShown],
  );
  useEffect(() => writer.cancel, [writer]);
  return writer;
}

/** What was entered and not submitted is gone when the input leaves the screen. */
export function useResetOnLeave({ id }: Pick<LayoutNode, 'id'>): void {
  const dispatch = useDispatch();
  useEffect(
    () => () => {
      dispatch(resetValue(id));
    },
    [dispatch, id],
  );
}

interface KeptChoice {
  choice: unknown;
  /** The default that it had taken the place of. */
  lastDefault: unknown;
}

const choices = perOpening(() => new Map<string, KeptChoice>());

/**
 * Resets a choice on leaving, too, but gives it back to a screen that was open all the time: two others
 * over it take its inputs off the page, and whoever comes back still looks around in the same city. A
 * text that was typed is gone by then.
 */
export function useKeptChoice(
  object: Pick<LayoutNode, 'id'>,
  takeUp: (kept: KeptChoice) => void,
): void {
  const inputId = useInputId(object);
  const services = useServices();
  const { getState } = useStore<RootState>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: only what holds at the first drawing.
  useEffect(() => {
    const kept = choices(services);
    const last = kept.get(inputId);
    if (last) takeUp(last);
    return () => {
      const state = getState();
      if (isUntouched(state, inputId)) kept.delete(inputId);
      else {
        const lastDefault = state.formInputs.defaultValues[inputId];
        kept.set(inputId, { choice: getRawValue(state, inputId), lastDefault });
      }
    };
  }, []);
  useResetOnLeave(object);
}

/** Runs after every drawing but the first, with the values of the drawing before. */
export function useUpdate<Values>(values: Values, update: (previous: Values) => void): void {
  const drawn = useRef<Values>(undefined);
  useEffect(() => {
    const previous = drawn.current;
    drawn.current = values;
    if (previous) update(previous);
  });
}
