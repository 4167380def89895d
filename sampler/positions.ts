import { back, go, run } from '../language/actions';
import { filledButton } from '../language/buttons';
import { GREY } from '../language/greys';
import { icon } from '../language/icons';
import { textInput } from '../language/inputs';
import { grid, list } from '../language/lists';
import { recordMap } from '../language/maps';
import { card, label } from '../language/objects';
import { picture, pictureOf } from '../language/pictures';
import { at, onlyOn, placedScreen } from '../language/placed-screen';
import { input } from '../language/sources';
import { is, shownIf } from '../language/values';
import { imageTypes } from '../runtime/constants';
import { DISHES, dishes } from './data-model';
import { every, rowOf, SCREENS } from './words';

/** From edge to edge on phones. */
const line = (top: number, height: number) => ({ top, height, left: 16, right: 16 });
/** A desktop has room for the board on its left half, and for the dishes on its right one. */
const onLeft = (top: number, height: number) => ({ top, height, left: 40, width: '42%' });
const onRight = (top: number, height: number) => ({ top, height, left: '50%', right: 40 });

const heading = (words: string) =>
  label(words, { isHeading: true, fontSize: 20, fontWeight: '700' });

const dishRow = rowOf(DISHES, 'dishes');
const dishCell = rowOf(DISHES, 'photos');

/** Objects that stand in places of their own: what grows, comes or goes moves what lies below it. */
export const positions = placedScreen(SCREENS.positions, {
  fixed: [
    at(
      { top: 20, left: 0, right: 0, height: 56 },
      card(
        [
          at({ top: 16, left: 8, width: 32 }, icon('arrow-back', { color: '#fff' }, run(back()))),
          at(
            { top: 13, left: 56, right: 56, height: 30 },
            label('The board', { color: '#fff', fontSize: 20 }),
          ),
        ],
        { backgroundColor: '@primary', borderWidth: 0, borderRadius: 0 },
      ),
    ),
    at(
      { bottom: 0, left: 0, right: 0, height: 50 },
      card(
        [
          at(
            { top: 14, left: 16, right: 16, height: 21 },
            label(['Dishes tonight: ', every(DISHES).count()], { fontSize: 14 }),
          ),
        ],
        { borderRadius: 0, borderPosition: 'outside' },
      ),
    ),
  ],
  body: [
    at(line(92, 25), label(['Today: ', input('board')]), { desktop: onLeft(92, 25) }),
    at(
      line(129, 82),
      card([
        at(line(16, 25), label('Below the board', { fontWeight: '600' })),
        at(line(45, 21), label('This card makes room for long texts.', { fontSize: 14 })),
      ]),
      { tablet: { top: 129, left: 16, width: '45%', height: 82 }, desktop: onLeft(129, 82) },
    ),
    onlyOn(
      ['tablet'],
      at(
        { top: 129, left: '50%', right: 16, height: 82 },
        card([at(line(16, 25), label('Only tablets show this.'))]),
      ),
    ),
    at(line(227, 40), textInput({ id: 'board', placeholder: 'Write on the board...' }), {
      desktop: onLeft(227, 40),
    }),
    at(
      line(283, 57),
      card([at(line(16, 25), label('Everybody can read it now.'))], {
        visibility: shownIf(input('board'), is.filled()),
      }),
      { desktop: onLeft(283, 57) },
    ),
    at(line(356, 40), filledButton('See all dishes', {}, run(go(SCREENS.listBody))), {
      desktop: onLeft(356, 40),
    }),

    at(line(420, 30), heading('A list'), { desktop: onRight(92, 30) }),
    at(
      line(458, 222),
      list(
        { id: 'dishes', records: every(DISHES).first(3), rowMargin: 12 },
        at(
          { top: 0, left: 0, right: 0, height: 66 },
          card([
            at(line(10, 25), label([dishRow.field(dishes.name)], { fontWeight: '600' })),
            at(line(35, 21), label([dishRow.field(dishes.story)], { fontSize: 14, color: GREY })),
          ]),
        ),
      ),
      { desktop: onRight(130, 222) },
    ),
    at(line(704, 30), heading('A grid'), { desktop: onRight(376, 30) }),
    at(
      line(742, 336),
      grid(
        { id: 'photos', columns: 2, records: every(DISHES).first(4), rowMargin: 12 },
        at(
          { top: 0, left: 0, right: 0, height: 162 },
          card([
            at(
              { top: 0, left: 0, right: 0, height: 110 },
              picture({
                imageType: imageTypes.DYNAMIC,
                imageBinding: pictureOf(dishCell.field(dishes.photo)),
                imageResize: 'cover',
              }),
            ),
            at(line(120, 21), label([dishCell.field(dishes.story)], { fontSize: 14 })),
          ]),
        ),
      ),
      { desktop: onRight(414, 336) },
    ),
    at(line(1102, 30), heading('A map'), { desktop: onLeft(420, 30) }),
    at(
      line(1140, 200),
      recordMap({
        list: 'map',
        records: every(DISHES).first(4),
        nameField: dishes.name,
        locationField: dishes.origin,
        height: 200,
      }),
      { desktop: onLeft(458, 292) },
    ),
  ],
});
