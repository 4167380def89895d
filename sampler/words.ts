import { createIn } from '../language/actions';
import type { ScreenIdentity } from '../language/define';
import { formIn } from '../language/forms';
import { type Chain, sourcesOf } from '../language/sources';
import { bound } from '../language/values';
import { numberFormats } from '../runtime/constants';
import { datasources } from './data-model';

/** The words of the language that go by the sampler's data model. */
export const { own, routeRecord, rowOf, selected, created, every } = sourcesOf(datasources);
export const create = createIn(datasources);
export const form = formIn(datasources);

/** 4.5 reads "$4.50". */
export const price = (of: Chain) => bound(of, { format: { type: numberFormats.CURRENCY } });

/** Screens of the sampler go by a word in the address: "/?sampler=table". */
export const screenId = (word: string): string => `sampler ${word}`;

const named = (word: string, name: string): ScreenIdentity => ({ id: screenId(word), name });

export const SCREENS = {
  contents: named('contents', 'Sampler'),
  dish: named('dish', 'A dish'),
  listBody: named('list-body', 'One long list'),
  reversedList: named('reversed-list', 'A list from its end'),
  lists: named('lists', 'Lists'),
  table: named('table', 'Tables'),
  boxes: named('boxes', 'Boxes'),
  openingHours: named('opening-hours', 'Opening hours'),
  media: named('media', 'Media'),
  broken: named('broken', 'What cannot be drawn'),
  emptyChild: named('empty-child', 'A screen that fails'),
  formValues: named('form-values', 'Form values'),
  inputs: named('inputs', 'Inputs'),
  material: named('material', 'Material'),
  positions: named('positions', 'Places of their own'),
};
