import { openModal, run } from '../language/actions';
import { textInput } from '../language/inputs';
import { recordList } from '../language/record-list';
import { input } from '../language/sources';
import { table } from '../language/tables';
import { having, is } from '../language/values';
import { formatters, imageRatios, numberFormats } from '../runtime/constants';
import { DISHES, dishes, menus } from './data-model';
import { examples } from './parts';
import { every, rowOf, SCREENS } from './words';

const SEARCH = 'search';

const ofMenu = (name: string) => {
  const dish = rowOf(DISHES, name);
  return every(DISHES)
    .where(
      having(dish.related(dishes.menu).field(menus.name), is.equalTo(name)),
      having(dishes.name, is.containing(input(SEARCH))),
    )
    .sortedBy(dishes.name);
};

const openDish = () => run(openModal(SCREENS.dish));

const lunch = rowOf(DISHES, 'Lunch');
const dinner = rowOf(DISHES, 'Dinner');

/** Every type of value that a table can show. */
export const tables = examples(SCREENS.table, {
  'Search in both': textInput({ id: SEARCH, placeholder: 'Search by name...' }),
  Lunch: table({
    id: 'Lunch',
    records: ofMenu('Lunch'),
    isFirstFrozen: true,
    onTap: openDish(),
    columns: [
      { label: 'Name', fieldId: dishes.name, value: lunch.field(dishes.name) },
      {
        label: 'Photo',
        fieldId: dishes.photo,
        value: lunch.field(dishes.photo),
        format: { imageRatio: imageRatios.CIRCLE },
      },
      {
        label: 'Price',
        fieldId: dishes.price,
        value: lunch.field(dishes.price),
        format: { type: numberFormats.CURRENCY },
      },
      { label: 'Veggie', fieldId: dishes.isVegetarian, value: lunch.field(dishes.isVegetarian) },
      {
        label: 'Story',
        fieldId: dishes.story,
        value: lunch.field(dishes.story),
        format: { textLength: 'multiLine' },
        isWide: true,
      },
      {
        label: 'In full',
        fieldId: dishes.story,
        value: lunch.field(dishes.story),
        format: { textLength: 'noMax' },
        isWide: true,
      },
      {
        label: 'Until',
        fieldId: dishes.servedUntil,
        value: lunch.field(dishes.servedUntil),
        format: { type: formatters.date.TIME },
      },
      {
        label: 'Invented',
        fieldId: dishes.inventedOn,
        value: lunch.field(dishes.inventedOn),
        format: { type: formatters.dateOnly.ABSOLUTE_DATE },
      },
      {
        label: 'Origin',
        fieldId: dishes.origin,
        value: lunch.field(dishes.origin),
        format: { locationFormat: 'name' },
        isWide: true,
      },
      { label: 'Recipe', fieldId: dishes.recipe, value: lunch.field(dishes.recipe) },
      {
        label: 'Menu',
        fieldId: dishes.menu,
        value: lunch.related(dishes.menu).field(menus.name),
      },
    ],
  }),
  Dinner: table({
    id: 'Dinner',
    records: ofMenu('Dinner'),
    columns: [
      { label: 'Name', fieldId: dishes.name, value: dinner.field(dishes.name) },
      {
        label: 'Price',
        fieldId: dishes.price,
        value: dinner.field(dishes.price),
        format: { type: numberFormats.CURRENCY },
      },
      { label: 'Story', fieldId: dishes.story, value: dinner.field(dishes.story) },
    ],
  }),
  'A list of a library beside them': recordList({
    list: 'cards',
    records: every(DISHES).sortedBy(dishes.name).first(3),
    firstLine: (dish) => ({ text: [dish.field(dishes.name)] }),
    layout: { marginLeft: 0, marginRight: 0 },
  }),
});
