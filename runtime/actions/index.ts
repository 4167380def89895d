export { executeAction, hasLink } from './execute-action';
