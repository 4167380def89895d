export { executeAction, handleConditionalAction, hasLink } from './execute-action';
