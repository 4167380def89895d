/** Shows what is left of a screen when one of its components fails. */
export function Broken(): never {
  throw new Error('This component always fails');
}
