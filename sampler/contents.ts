import { back, go, run } from '../language/actions';
import { filledButton, textButton } from '../language/buttons';
import { modalCard } from '../language/modal-card';
import { label } from '../language/objects';
import { pageMargin } from '../language/page';
import { screen } from '../language/screen';
import { DISHES, dishes } from './data-model';
import { routeRecord, SCREENS } from './words';

/** What the language of screens can do, one screen for each family of objects. */
export const contents = screen(SCREENS.contents, {
  layout: pageMargin,
  body: [
    label('Sampler', { isHeading: true, fontSize: 28, fontWeight: '700' }),
    ...Object.values(SCREENS)
      .filter((it) => it !== SCREENS.contents && it !== SCREENS.dish)
      .map((it) => filledButton(it.name, { layout: { marginTop: 12 } }, run(go(it)))),
  ],
});

/** Where a tap on a record leads. */
export const dish = screen(SCREENS.dish, {
  frame: 'card',
  body: [
    modalCard([
      label([routeRecord(DISHES).field(dishes.name)], { isHeading: true, fontWeight: '700' }),
      label([routeRecord(DISHES).field(dishes.story)]),
      textButton('CLOSE', {}, run(back())),
    ]),
  ],
});
