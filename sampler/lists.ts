/*
 * Builds the screens that show records in lists: two whose body is one long paged list, and one
 * with a grid, a stacking grid and a list inside a list. Helpers make the row or cell for a given
 * list, and a tap on a dish opens the same modal everywhere. What ties a row to its list is the
 * id, which is written once for the list and once for the helper.
 */
import { openModal, run } from '../language/actions';
import { APP_BAR_HEIGHT, appBar } from '../language/app-bar';
import { filledButton } from '../language/buttons';
import { defineScreen, type ScreenIdentity } from '../language/define';
import { GREY } from '../language/greys';
import { textInput } from '../language/inputs';
import { grid, list } from '../language/lists';
import { card, column, label, row, spacer, wrapper } from '../language/objects';
import { pageMargin } from '../language/page';
import { picture, pictureOf } from '../language/pictures';
import { input } from '../language/sources';
import { imageTypes } from '../runtime/constants';
import type { NodeLayout } from '../runtime/types';
import { DISHES, dishes, MENUS, menus } from './data-model';
import { examples } from './parts';
import { every, price, rowOf, SCREENS } from './words';

/**
 * A function, so that each list gets an action object of its own.
 */
const openDish = () => run(openModal(SCREENS.dish));

/**
 * Takes the id of the list that will hold the row. With another id, the fields would not be bound
 * to the rows of that list.
 */
const dishRow = (list: string) => {
  const dish = rowOf(DISHES, list);
  return card([
    row([
      label([dish.field(dishes.name)], { fontWeight: '600' }),
      spacer(),
      label([price(dish.field(dishes.price))], { color: GREY }),
    ]),
  ]);
};

/** A body that is one long list draws only the rows near the window, and fetches them in pages. */
const listBody = (identity: ScreenIdentity, reverseScroll: boolean) =>
  defineScreen({
    screen: identity,
    reverseScroll,
    fixed: wrapper([appBar({ title: identity.name })]),
    body: [
      wrapper(
        [
          label('45 dishes', {
            isHeading: true,
            fontSize: 24,
            fontWeight: '700',
            layout: { marginTop: 16, ...pageMargin },
          }),
          list(
            {
              id: 'dishes',
              records: every(DISHES).sortedBy(dishes.name),
              isPaged: true,
              rowMargin: 12,
              layout: { marginTop: 16, marginBottom: 16, ...pageMargin },
              onTap: openDish(),
            },
            dishRow('dishes'),
          ),
          filledButton('That is all', { layout: pageMargin }, run()),
        ],
        { flex: 1, paddingTop: APP_BAR_HEIGHT, paddingBottom: 24 },
      ),
      // A body that is one list draws nothing beside it.
      label('Nobody sees this.'),
    ],
  });

/**
 * This and the next screen differ in identity and scroll direction alone, so a change to listBody
 * reaches both.
 */
export const longList = listBody(SCREENS.listBody, false);
export const reversedList = listBody(SCREENS.reversedList, true);

/**
 * The layout goes to the card around the cell. In the plain grid, margins of 6 on each side make
 * 12 between two columns, the same as the row margin, and the grid's own -6 takes back the 6 at
 * the outer edges. The stacking grid passes none.
 */
const dishCell = (list: string, layout?: NodeLayout) => {
  const dish = rowOf(DISHES, list);
  return card(
    [
      picture({
        imageType: imageTypes.DYNAMIC,
        imageBinding: pictureOf(dish.field(dishes.photo)),
        imageResize: 'cover',
        layout: { height: 90 },
      }),
      label([dish.field(dishes.name)], { fontWeight: '600', layout: { marginTop: 4 } }),
      label([dish.field(dishes.story)], { fontSize: 12, color: GREY }),
    ],
    { layout },
  );
};

/**
 * Bound to the outer list by its id 'menus'. The inner list starts from this row, too: it follows
 * the relation to the dishes of that menu and takes three at most.
 */
const menu = rowOf(MENUS, 'menus');

/**
 * In the nested example, the note input stands in the row template, so one id serves the rows of
 * all menus, and the label below it reads that same id.
 */
export const lists = examples(SCREENS.lists, {
  'A grid of two columns': grid(
    {
      id: 'grid',
      columns: 2,
      records: every(DISHES).first(5),
      rowMargin: 12,
      onTap: openDish(),
      // The cells bring the room between them.
      layout: { marginLeft: -6, marginRight: -6 },
    },
    dishCell('grid', { marginLeft: 6, marginRight: 6 }),
  ),
  'Columns that stack by themselves': grid(
    {
      id: 'masonry',
      columns: 2,
      isMasonry: true,
      records: every(DISHES).first(5),
      rowMargin: 12,
    },
    dishCell('masonry'),
  ),
  'A list in a list': list(
    { id: 'menus', records: every(MENUS), rowMargin: 16 },
    column([
      label([menu.field(menus.name)], { fontWeight: '600' }),
      textInput({ id: 'note', placeholder: 'A note for this menu...', layout: { marginTop: 4 } }),
      label([input('note')]),
      list(
        {
          id: 'dishes of a menu',
          records: menu.related(menus.dishes).first(3),
          rowMargin: 8,
          onTap: openDish(),
          layout: { marginTop: 8 },
        },
        dishRow('dishes of a menu'),
      ),
    ]),
  ),
});
