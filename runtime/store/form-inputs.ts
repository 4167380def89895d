import type { FormInputsState, Inputs, Opening, PlainAction, RootState } from '../types';
import { isEqual } from '../values/equal';
import { isMap } from '../values/maps';
import { isFarewell } from './auth';
import { asFirstOpening, isOpeningOf } from './openings';
import { asWhole } from './reads';

const CHANGE_VALUE = '@@tag/formInputs/CHANGE_VALUE';
const SET_DEFAULT = '@@tag/formInputs/SET_DEFAULT';
const RESET_VALUE = '@@tag/formInputs/RESET_VALUE';
const SET_MULTIPLE = '@@tag/formInputs/SET_MULTIPLE';
const FILL_IN = '@@tag/formInputs/FILL_IN';
const MARK_SENT = '@@tag/formInputs/MARK_SENT';
const CLOSE = '@@tag/formInputs/CLOSE';

export const UPLOAD_IMAGE = 'UPLOAD_IMAGE';
export const UPLOAD_FILE = 'UPLOAD_FILE';

/** Inputs of the same key on two openings of a screen are two inputs. */
type Place = Pick<Opening, 'id'>;

/** The input that an upload is for. */
export interface UploadTarget {
  openingId: string;
  objectId: string;
}

/** What both upload actions carry, so that an outdated one can be told from the current one. */
export interface UploadMeta extends UploadTarget {
  uploadId: number;
  /** The local address of a picked image. */
  data?: string;
}

const noInputs: Inputs = { values: {}, defaultValues: {} };

export const changeValue = ({ id: openingId }: Place, inputId: string, value: unknown) => ({
  type: CHANGE_VALUE,
  openingId,
  objectId: inputId,
  value,
});

/** Applies a default once: what was typed since stays when the same default comes again. */
export const setDefaultValue = ({ id: openingId }: Place, inputId: string, value: unknown) => ({
  type: SET_DEFAULT,
  openingId,
  objectId: inputId,
  value,
});

export const resetValue = ({ id: openingId }: Place, inputId: string) => ({
  type: RESET_VALUE,
  openingId,
  objectId: inputId,
});

export const setValues = ({ id: openingId }: Place, values: Record<string, unknown>) => ({
  type: SET_MULTIPLE,
  openingId,
  values,
});

/** Gives defaults to inputs that had none; whatever was entered stays. */
export const fillIn = ({ id: openingId }: Place, values: Record<string, unknown>) => ({
  type: FILL_IN,
  openingId,
  values,
});

/** @param state from which the inputs were read: whatever has been entered since is still to be sent */
export const markSent = (
  { id: openingId }: Place,
  inputIds: string[],
  { formInputs }: RootState,
) => ({
  type: MARK_SENT,
  openingId,
  inputIds,
  read: formInputs,
});

/** What was entered on a screen goes when the screen is closed. */
export const closeInputs = (openings: Place[]) => ({
  type: CLOSE,
  openingIds: openings.map(({ id }) => id),
});

export const getInputsOf = (state: RootState, opening: Place | undefined): Inputs =>
  (opening && state.formInputs[opening.id]) ?? noInputs;

/** The opening of a screen on which something was entered last. */
export const getLastOpening = (state: RootState, screenId: string): Place | undefined => {
  const id = Object.keys(asWhole(state.formInputs)).findLast((id) => isOpeningOf(id, screenId));
  return id === undefined ? undefined : { id };
};

export const getRawValue = (
  state: RootState,
  opening: Place | undefined,
  inputId: string,
): unknown => getInputsOf(state, opening).values[inputId];

/** What a control shows: of a running upload the local picture. */
export function getValue(state: RootState, opening: Place | undefined, inputId: string): unknown {
  const value = getRawValue(state, opening, inputId);
  if (!isMap(value)) return value;
  if (value.preview) return value.preview;
  return value._pending === false && value.value ? value.value : value;
}

/** What an action submits: of a running upload nothing. */
export function getFinalValue(
  state: RootState,
  opening: Place | undefined,
  inputId: string,
): unknown {
  const value = getRawValue(state, opening, inputId);
  if (!isMap(value)) return value;
  if (value._pending) return null;
  return value.value || value;
}

/** False once another upload has been started for the input, or its value was set or reset. */
export const isCurrentUpload = (
  state: RootState,
  { openingId, objectId, uploadId }: UploadMeta,
): boolean => getInputsOf(state, { id: openingId }).uploads?.[objectId] === uploadId;

/**
 * Tells one choice in an input from the next, as a text. The default is one choice, whatever it is by now: that of
 * a place follows the device.
 */
export function getChoice(
  state: RootState,
  opening: Place | undefined,
  inputId: string,
): string | undefined {
  const { values, defaultValues } = getInputsOf(state, opening);
  const value = values[inputId];
  if (value === undefined) return undefined;
  return isEqual(value, defaultValues[inputId]) ? 'default' : JSON.stringify(value);
}

const secretInputs = new Set<string>();

/** Keeps an input out of the stored state. To be called before the first write to the input. */
export const markSecret = (inputId: string): void => {
  secretInputs.add(inputId);
};

export const isSecret = (inputId: string): boolean => secretInputs.has(inputId);

export function formInputs(state: FormInputsState = {}, action: PlainAction): FormInputsState {
  if (isFarewell(action)) return {};
  if (action.type === CLOSE) return without(state, action.openingIds as string[]);

  const { openingId } = { ...action, ...(action.meta as object) } as { openingId?: string };
  if (!openingId) return state;
  if (action.type === MARK_SENT) return settle(state, action as ReturnType<typeof markSent>);
  const before = state[openingId] ?? noInputs;
  const after = changeInputs(before, action);
  return after === before ? state : { ...state, [openingId]: after };
}

/** The inputs go on from what was sent of them, and those of other visits to the screen from what they held. */
function settle(
  state: FormInputsState,
  { openingId, inputIds, read }: ReturnType<typeof markSent>,
): FormInputsState {
  const isVisit = (id: string) => asFirstOpening(id) === asFirstOpening(openingId);
  const settled = Object.keys(state)
    .filter((id) => isVisit(id) && read[id])
    .map((id) => {
      const held = inputIds.map((inputId) => [inputId, read[id].values[inputId]]);
      return [id, setDefaults(state[id], Object.fromEntries(held))];
    });
  return { ...state, ...Object.fromEntries(settled) };
}

type UploadOutcome = { data?: unknown };

function changeInputs(inputs: Inputs, action: PlainAction): Inputs {
  const { type, objectId, value, values, meta, payload } = action as PlainAction & {
    objectId: string;
    values: Record<string, unknown>;
    meta: UploadMeta;
  };
  switch (type) {
    case CHANGE_VALUE:
      return write(inputs, { [objectId]: value });
    case SET_MULTIPLE:
      return write(inputs, values);
    case SET_DEFAULT:
      if (isEqual(inputs.defaultValues[objectId], value)) return inputs;
      return setDefaults(write(inputs, { [objectId]: value }), { [objectId]: value });
    case FILL_IN: {
      const isNew = (key: string) => inputs.defaultValues[key] === undefined;
      const defaults = Object.fromEntries(Object.entries(values).filter(([key]) => isNew(key)));
      if (Object.keys(defaults).length === 0) return inputs;
      const entered = Object.keys(defaults).filter((key) => inputs.values[key] !== undefined);
      return setDefaults(write(inputs, without(defaults, entered)), defaults);
    }
    case RESET_VALUE:
      if (inputs === noInputs) return inputs;
      return {
        values: without(inputs.values, [objectId]),
        defaultValues: without(inputs.defaultValues, [objectId]),
        restored: without(inputs.restored, [objectId]),
        uploads: without(inputs.uploads, [objectId]),
      };
    case `${UPLOAD_IMAGE}_PENDING`:
      return startUpload(
        write(inputs, { [meta.objectId]: { _pending: true, preview: meta.data } }),
        meta,
      );
    case `${UPLOAD_FILE}_PENDING`:
      return startUpload(inputs, meta);
    case `${UPLOAD_IMAGE}_FULFILLED`:
      return finishUpload(inputs, meta, payload as UploadOutcome);
    case `${UPLOAD_FILE}_FULFILLED`:
      return finishUpload(inputs, meta, (payload as { request: UploadOutcome }).request);
    case `${UPLOAD_IMAGE}_REJECTED`:
      console.error('UPLOAD ERROR:', type, meta.objectId, payload);
      return inputs;
    case `${UPLOAD_FILE}_REJECTED`:
      console.error('FILE UPLOAD ERROR:', type, meta.objectId, payload);
      return inputs;
    default:
      return inputs;
  }
}

/** Whoever writes to an input takes it away from the upload that may be running for it. */
const write = (inputs: Inputs, values: Record<string, unknown>): Inputs => ({
  ...inputs,
  values: { ...inputs.values, ...values },
  restored: without(inputs.restored, Object.keys(values)),
  uploads: without(inputs.uploads, Object.keys(values)),
});

const setDefaults = (inputs: Inputs, values: Record<string, unknown>): Inputs => ({
  ...inputs,
  defaultValues: { ...inputs.defaultValues, ...values },
});

const startUpload = (inputs: Inputs, { objectId, uploadId }: UploadMeta): Inputs => ({
  ...inputs,
  uploads: { ...inputs.uploads, [objectId]: uploadId },
});

/** An upload that was overtaken must not replace what was picked after it. */
const finishUpload = (
  inputs: Inputs,
  { objectId, uploadId }: UploadMeta,
  { data }: UploadOutcome,
): Inputs =>
  inputs.uploads?.[objectId] === uploadId ? write(inputs, { [objectId]: data }) : inputs;

function without<Value>(map: Record<string, Value> = {}, keys: string[]): Record<string, Value> {
  return Object.fromEntries(Object.entries(map).filter(([key]) => !keys.includes(key)));
}
