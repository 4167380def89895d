export { tapOn } from './control';
export { createKeyOf, isSecondTry } from './create-keys';
export { executeAction, hasLink } from './execute-action';
