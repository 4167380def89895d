import { changeValue } from '../store/form-inputs';
import { type Handler, readValue } from './run';

export const setInputValue: Handler<'setInputValue'> = async ({
  options,
  values,
  context,
  dispatch,
}) => {
  if (!options.inputId) return 'done';
  const value = readValue(values, 'source');
  dispatch(changeValue(context.getOpening(), options.inputId, value));
  return 'done';
};
