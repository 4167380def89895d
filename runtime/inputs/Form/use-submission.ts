import { useEffect, useRef, useState } from 'react';
import { tapOn } from '../../actions';
import { DEBOUNCE_TIME } from '../../constants';
import { useServices } from '../../context/services';
import { triggerToast, WRITE_FAILED } from '../../store/toasts';
import type { BaseProps, LayoutNode } from '../../types';
import { getDefinition, getFieldKey, isUpdateForm } from './form-definition';
import { isLoaded } from './prefill';
import { getSubmission, runSubmission } from './submission';
import { type FieldError, validateForm } from './validation';

interface SubmissionState {
  submitting: boolean;
  /** The last submission ran to its end. */
  success: boolean;
  errors: FieldError[];
}

const IDLE: SubmissionState = { submitting: false, success: false, errors: [] };

/** Checks what was entered and sends it, once at a time. */
export function useSubmission({ object, bindingData }: BaseProps) {
  const services = useServices();
  const [state, setState] = useState(IDLE);
  // Set within the tap itself: a second one may come before the button has been drawn as busy.
  const isRunning = useRef(false);
  const hasLeft = useHasLeft();
  const latestRecord = useRef<unknown>(bindingData);
  latestRecord.current = bindingData;

  const send = async (): Promise<SubmissionState> => {
    const context = tapOn(object.id, services);
    const { dispatch } = context.getStore();
    // What was typed last is on its way to the store.
    const typing = new Promise((resolve) => setTimeout(resolve, DEBOUNCE_TIME));
    const definition = getDefinition(object);
    const read = (definition.hiddenFields ?? []).map(({ value }) => value);
    if (isUpdateForm(definition)) read.push(definition.reference);
    const hasArrived = await services.awaitRecords(read);
    await typing;
    if (hasLeft.current) return IDLE;
    const record = isLoaded(latestRecord.current) ? latestRecord.current : undefined;
    if (!hasArrived || (!record && isUpdateForm(definition))) {
      dispatch(triggerToast(WRITE_FAILED));
      services.setDirty();
      return IDLE;
    }

    const store = services.getStore().getState();

    const errors = await validateForm(object, record, store, services);
    if (errors.length > 0) {
      if (!errors.some((error) => isDrawn(object, error))) dispatch(triggerToast(WRITE_FAILED));
      return { ...IDLE, errors };
    }

    const group = getSubmission(object, record);
    const success = await runSubmission(object, group, store, context);
    services.setDirty();
    return { ...IDLE, success };
  };

  const submit = async () => {
    if (isRunning.current) return;
    isRunning.current = true;
    // The errors stay until the next verdict: without them the button would move away from a second tap.
    setState(({ errors }) => ({ submitting: true, success: false, errors }));
    let outcome = IDLE;
    try {
      outcome = await send();
    } finally {
      isRunning.current = false;
      setState(outcome);
    }
  };

  return { ...state, submit };
}

const isDrawn = (form: LayoutNode, { id }: FieldError): boolean =>
  getDefinition(form).fields.some((field) => getFieldKey(form, field) === id);

function useHasLeft() {
  const hasLeft = useRef(false);
  useEffect(() => {
    hasLeft.current = false;
    return () => {
      hasLeft.current = true;
    };
  }, []);
  return hasLeft;
}
