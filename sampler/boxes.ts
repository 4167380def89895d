/*
 * Builds the screen of boxes and the small screen of opening hours whose body it borrows. The
 * examples go from a coloured box over one without a colour to boxes on the photos of records, a
 * group that takes a tap as a whole, and the body of the other screen, which is named by its
 * identity and not passed as an object. The background is added to the finished screen by
 * spreading it.
 */
import { PLACEHOLDER } from '../app-definition/asset-map';
import { go, run } from '../language/actions';
import { bodyOf, box, ellipse, group } from '../language/boxes';
import { list } from '../language/lists';
import { label, row } from '../language/objects';
import { screen } from '../language/screen';
import { DISHES, dishes } from './data-model';
import { examples } from './parts';
import { every, rowOf, SCREENS } from './words';

/**
 * The name has to be the id of the list further down, since its rows are what these fields are
 * read from.
 */
const dish = rowOf(DISHES, 'dishes');

/**
 * Spread into a layout first, so that a box can replace one side: the box with the photo has 80
 * above and keeps 16 elsewhere.
 */
const paddings = { paddingTop: 16, paddingBottom: 16, paddingLeft: 16, paddingRight: 16 };
const edge = {
  borderColor: '@primary',
  borderRadius: 12,
  shadow: { enabled: true, color: 'rgba(0, 0, 0, 0.4)', x: 2, y: 4, size: 7 },
};

/** A screen whose body others show, too. */
export const openingHours = screen(SCREENS.openingHours, {
  body: [label('Open from 11 to 2'), label('Closed on Mondays')],
});

/** What holds others, and what is only there to be seen. */
export const boxes = {
  ...examples(SCREENS.boxes, {
    'On a colour': box([label('With a border and a shadow')], {
      color: '#ffe7a8',
      ...edge,
      layout: paddings,
    }),
    'On nothing': box([label('The same border and shadow are not drawn')], {
      ...edge,
      layout: paddings,
    }),
    'On the photo of a record': list(
      { id: 'dishes', records: every(DISHES).first(2), rowMargin: 12 },
      box(
        [
          box([label([dish.field(dishes.name)], { fontWeight: '700', textAlignment: 'center' })], {
            color: 'rgba(255, 255, 255, 0.8)',
            borderRadius: 6,
          }),
        ],
        {
          photo: dish.field(dishes.photo),
          color: '#fff',
          ...edge,
          layout: { ...paddings, paddingTop: 80 },
        },
      ),
    ),
    'Tapped as one': group(
      [
        row([
          ellipse({ color: '@primary', height: 40, layout: { width: 40 } }),
          ellipse({ color: '@secondary', height: 40, layout: { width: 90, marginLeft: 8 } }),
          label('All our dishes', { layout: { marginLeft: 8, marginTop: 10 } }),
        ]),
      ],
      { onTap: run(go(SCREENS.listBody)) },
    ),
    'The body of another screen': bodyOf(SCREENS.openingHours),
  }),
  backgroundImage: PLACEHOLDER.url,
  backgroundPositionY: 'bottom',
  backgroundSize: 'contain',
};
