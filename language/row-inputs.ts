import { objectTypes } from '../runtime/constants';
import { isId } from './ids';

/** Of an object's source, what tells where its inputs stand. */
interface Outline {
  type: string;
  id?: string;
  children?: Outline[];
}

/** Inputs that keep a value of their own for each row of a list. */
const ROW_INPUTS = new Set<string>([
  objectTypes.INPUT,
  objectTypes.SELECT,
  objectTypes.LOCATION_INPUT,
]);

/** The rows in which an input stands. */
interface Rows {
  /** Where their list stands in the source. */
  path: string;
  /** Its name, after those of the lists in whose rows it stands itself. */
  lists: string[];
}

/** An object that has a name; one that keeps a value for each row, with the rows. */
export interface NamedObject {
  name: string;
  rows?: Rows;
}

export function findNamedObjects(source: Outline, path: string, rows?: Rows): NamedObject[] {
  const { type, id, children = [] } = source;
  if (rows && type === objectTypes.FORM) {
    throw new Error('The rows of a list cannot hold forms: let a tap open one on another screen');
  }
  const inner =
    type === objectTypes.LIST ? { path, lists: [...(rows?.lists ?? []), id ?? path] } : rows;
  return [
    ...(id ? [{ name: id, rows: ROW_INPUTS.has(type) ? rows : undefined }] : []),
    ...children.flatMap((child, index) => findNamedObjects(child, `${path}.${index}`, inner)),
  ];
}

/**
 * The names by which the value of an input is read: where each row has one, those of the lists come first.
 * Nobody could have entered anything under another name, and an update would empty its field.
 */
export function wayToInput(
  name: string,
  readAt: string,
  objects: NamedObject[],
): string | string[] {
  const [object] = name.split('.');
  const namesakes = objects.filter((it) => it.name === object);
  if (!isId(object) && namesakes.length === 0) {
    throw new Error(`Nothing on this screen is called "${object}"`);
  }
  // Several lists may have rows of the same form, also one inside the rows of another.
  const [nearest] = namesakes
    .flatMap(({ rows }) => (rows && readAt.startsWith(`${rows.path}.`) ? rows : []))
    .sort((a, b) => b.lists.length - a.lists.length);
  if (nearest) return [...nearest.lists, name];
  if (namesakes.length > 0 && namesakes.every(({ rows }) => rows)) {
    throw new Error(`Each row of a list has a "${name}" of its own: nothing else can read it`);
  }
  return name;
}
