import { createIn } from '../language/actions';
import type { ScreenIdentity } from '../language/define';
import { formIn } from '../language/forms';
import { sourcesOf } from '../language/sources';
import { datasources } from './data-model';

/** The words of the language that go by the sampler's data model. */
export const { own, routeRecord, rowOf, selected, created, every } = sourcesOf(datasources);
export const create = createIn(datasources);
export const form = formIn(datasources);

/** Screens of the sampler go by the word in the address: "/?sampler=table". */
export const named = (name: string): ScreenIdentity => ({ id: `sampler ${name}`, name });

export const SCREENS = {
  contents: named('contents'),
  dish: named('dish'),
  listBody: named('list-body'),
  reversedList: named('reversed-list'),
  lists: named('lists'),
  table: named('table'),
  boxes: named('boxes'),
  openingHours: named('opening-hours'),
  media: named('media'),
  broken: named('broken'),
  emptyChild: named('empty-child'),
  formValues: named('form-values'),
  inputs: named('inputs'),
  material: named('material'),
  positions: named('positions'),
};
