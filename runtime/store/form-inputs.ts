import type { FormInputsState, PlainAction, RootState } from '../types';
import { isEqual } from '../values/equal';
import { isMap } from '../values/maps';
import { isFarewell } from './auth';

const CHANGE_VALUE = '@@tag/formInputs/CHANGE_VALUE';
const SET_DEFAULT = '@@tag/formInputs/SET_DEFAULT';
const RESET_VALUE = '@@tag/formInputs/RESET_VALUE';
const SET_MULTIPLE = '@@tag/formInputs/SET_MULTIPLE';

export const UPLOAD_IMAGE = 'UPLOAD_IMAGE';
export const UPLOAD_FILE = 'UPLOAD_FILE';

/** What both upload actions carry, so that an outdated one can be told from the current one. */
export interface UploadMeta {
  objectId: string;
  uploadId: number;
  /** The local address of a picked image. */
  data?: string;
}

const initialState: FormInputsState = { values: {}, defaultValues: {} };

export const changeValue = (inputId: string, value: unknown) => ({
  type: CHANGE_VALUE,
  objectId: inputId,
  value,
});

/** Applies a default once: what was typed since stays when the same default comes again. */
export const setDefaultValue = (inputId: string, value: unknown) => ({
  type: SET_DEFAULT,
  objectId: inputId,
  value,
});

export const resetValue = (inputId: string) => ({ type: RESET_VALUE, objectId: inputId });

export const setValues = (values: Record<string, unknown>) => ({ type: SET_MULTIPLE, values });

export const getFormInputs = (state: RootState) => state.formInputs.values;

export const getRawValue = (state: RootState, inputId: string): unknown =>
  state.formInputs.values[inputId];

/** Whether an input still holds the default that was applied last; at first it holds neither. */
export const isUntouched = ({ formInputs }: RootState, inputId: string): boolean =>
  isEqual(formInputs.values[inputId], formInputs.defaultValues[inputId]);

/** What a control shows: of a running upload the local picture. */
export function getValue(state: RootState, inputId: string): unknown {
  const value = getRawValue(state, inputId);
  if (!isMap(value)) return value;
  if (value.preview) return value.preview;
  return value._pending === false && value.value ? value.value : value;
}

/** What an action submits: of a running upload nothing. */
export function getFinalValue(state: RootState, inputId: string): unknown {
  const value = getRawValue(state, inputId);
  if (!isMap(value)) return value;
  if (value._pending) return null;
  return value.value || value;
}

/** False once another upload has been started for the input, or its value was set or reset. */
export const isCurrentUpload = (state: RootState, { objectId, uploadId }: UploadMeta): boolean =>
  state.formInputs.uploads?.[objectId] === uploadId;

const secretInputs = new Set<string>();

/** Keeps an input out of the stored state. To be called before the first write to the input. */
export const markSecret = (inputId: string): void => {
  secretInputs.add(inputId);
};

export const isSecret = (inputId: string): boolean => secretInputs.has(inputId);

type UploadOutcome = { data?: unknown };

export function formInputs(
  state: FormInputsState = initialState,
  action: PlainAction,
): FormInputsState {
  const { type, objectId, value, meta, payload } = action as PlainAction & {
    objectId: string;
    meta: UploadMeta;
  };
  switch (type) {
    case CHANGE_VALUE:
      return write(state, { [objectId]: value });
    case SET_MULTIPLE:
      return write(state, action.values as Record<string, unknown>);
    case SET_DEFAULT: {
      const { defaultValues } = state;
      if (isEqual(defaultValues[objectId], value)) return state;
      const written = write(state, { [objectId]: value });
      return { ...written, defaultValues: { ...defaultValues, [objectId]: value } };
    }
    case RESET_VALUE:
      return {
        values: without(state.values, [objectId]),
        defaultValues: without(state.defaultValues, [objectId]),
        uploads: without(state.uploads, [objectId]),
      };
    case `${UPLOAD_IMAGE}_PENDING`:
      return startUpload(
        write(state, { [meta.objectId]: { _pending: true, preview: meta.data } }),
        meta,
      );
    case `${UPLOAD_FILE}_PENDING`:
      return startUpload(state, meta);
    case `${UPLOAD_IMAGE}_FULFILLED`:
      return finishUpload(state, meta, payload as UploadOutcome);
    case `${UPLOAD_FILE}_FULFILLED`:
      return finishUpload(state, meta, (payload as { request: UploadOutcome }).request);
    case `${UPLOAD_IMAGE}_REJECTED`:
      console.error('UPLOAD ERROR:', type, meta.objectId, payload);
      return state;
    case `${UPLOAD_FILE}_REJECTED`:
      console.error('FILE UPLOAD ERROR:', type, meta.objectId, payload);
      return state;
    default:
      return isFarewell(action) ? initialState : state;
  }
}

/** Whoever writes to an input takes it away from the upload that may be running for it. */
const write = (state: FormInputsState, values: Record<string, unknown>): FormInputsState => ({
  ...state,
  values: { ...state.values, ...values },
  uploads: without(state.uploads, Object.keys(values)),
});

const startUpload = (state: FormInputsState, { objectId, uploadId }: UploadMeta) => ({
  ...state,
  uploads: { ...state.uploads, [objectId]: uploadId },
});

/** An upload that was overtaken must not replace what was picked after it. */
const finishUpload = (
  state: FormInputsState,
  { objectId, uploadId }: UploadMeta,
  { data }: UploadOutcome,
) => (state.uploads?.[objectId] === uploadId ? write(state, { [objectId]: data }) : state);

function without<Value>(map: Record<string, Value> = {}, keys: string[]): Record<string, Value> {
  return Object.fromEntries(Object.entries(map).filter(([key]) => !keys.includes(key)));
}
