/*
 * Makes two menus and their dishes for the sampler, with values worked out from each dish's index.
 * Patterns of different length mix the values, and a second run repeats them apart from the
 * clock's times. A menu comes before its dishes, which link to it by a name such as `menu Lunch`.
 */
import { DISHES, dishes, MENUS, menus } from '../../sampler/data-model';
import { locationOf, PLACES } from '../places/place-list';
import { DISHES as DRAWINGS } from './illustrations';
import type { Pictures } from './pictures';
import { recipe } from './recipe';
import type { Clock, SampleRecord } from './sample-record';

/** One menu is longer than a page of a table shows, the other one fills its pages to the last row. */
const MENU_LENGTHS = { Lunch: 25, Dinner: 20 };

/**
 * A dish takes one by its index, so short and long stories alternate in the lists.
 */
const STORIES = [
  'Fresh from the griddle.',
  'Grandmother made it on Sundays, and on every other day for those who asked nicely.',
  'Spicy.',
];

/** What the sampler's lists and tables show. */
export const menusWithDishes = (clock: Clock, pictures: Pictures): SampleRecord[] =>
  Object.entries(MENU_LENGTHS).flatMap(([menu, length]) => [
    {
      name: `menu ${menu}`,
      tableId: MENUS,
      createdAt: clock.daysAgo(100),
      values: { [menus.name]: menu },
      links: {},
    },
    ...Array.from({ length }, (_, index) => dish(clock, pictures, menu, index)),
  ]);

function dish(clock: Clock, pictures: Pictures, menu: string, index: number): SampleRecord {
  const kinds = Object.keys(DRAWINGS);
  const kind = kinds[index % kinds.length];
  // Two digits keep the names in order when they are sorted as text: `02` comes before `10`.
  const number = String(index + 1).padStart(2, '0');
  // Vegetarian is true or null, not false; prices run from 4.5 to 10.5, and the years cannot leave
  // 1960 to 1989.
  return {
    name: `${menu} dish ${number}`,
    tableId: DISHES,
    createdAt: clock.daysAgo(90 - index),
    values: {
      [dishes.name]: `${menu} ${number}`,
      [dishes.story]: STORIES[index % STORIES.length],
      [dishes.price]: 4.5 + (index % 7),
      [dishes.isVegetarian]: index % 3 === 0 || null,
      [dishes.servedUntil]: clock.at(index % 12),
      [dishes.inventedOn]: `19${60 + (index % 30)}-05-01`,
      [dishes.origin]: locationOf(PLACES[index % PLACES.length]),
      [dishes.photo]: pictures[kind],
      [dishes.recipe]: recipe(`Recipe ${number}.pdf`),
    },
    links: { [dishes.menu]: [`menu ${menu}`] },
  };
}
