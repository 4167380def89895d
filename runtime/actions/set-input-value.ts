import { changeValue } from '../store/form-inputs';
import { type Handler, readValue } from './run';

export const setInputValue: Handler = ({ options, values, dispatch }) => {
  if (options.inputId) dispatch(changeValue(String(options.inputId), readValue(values, 'source')));
  return undefined;
};
