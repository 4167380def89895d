/** The two forms of stored ids: 25 characters of base 36, or 32 hexadecimal ones. */
const ID = /^([0-9a-z]{25}|[0-9a-f]{32})$/;

export const isId = (text: string): boolean => ID.test(text);

/** The id of what a screen calls by this name; stored ids are kept. */
export const idOnScreen = (screenId: string, name: string): string =>
  isId(name) ? name : derivedId(screenId, name);

/**
 * The same id for the same words in every build: what people typed is stored on their phones under
 * the ids of the inputs.
 */
export function derivedId(...words: string[]): string {
  const text = words.join('/');
  return [1, 2, 3, 4, 5].map((seed) => fiveCharacters(hash(text, seed))).join('');
}

const fiveCharacters = (number: number) => number.toString(36).padStart(5, '0').slice(-5);

/** FNV-1a, with a last mix so that texts with a common start differ in every character. */
function hash(text: string, seed: number): number {
  let value = Math.imul(seed, 0x9e3779b1) ^ 0x811c9dc5;
  for (let index = 0; index < text.length; index++) {
    value = Math.imul(value ^ text.charCodeAt(index), 0x01000193);
  }
  value = Math.imul(value ^ (value >>> 16), 0x85ebca6b);
  value = Math.imul(value ^ (value >>> 13), 0xc2b2ae35);
  return (value ^ (value >>> 16)) >>> 0;
}
