import { changeValue } from '../store/form-inputs';
import { type Handler, readValue } from './run';

export const setInputValue: Handler<'setInputValue'> = ({ options, values, context, dispatch }) => {
  if (!options.inputId) return undefined;
  const value = readValue(values, 'source');
  dispatch(changeValue(context.getOpening(), options.inputId, value));
  return undefined;
};
