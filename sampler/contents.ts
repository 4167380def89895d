import { back, go, run } from '../language/actions';
import { textButton } from '../language/buttons';
import type { ScreenIdentity } from '../language/define';
import { GREY } from '../language/greys';
import { icon } from '../language/icons';
import { modalCard } from '../language/modal-card';
import { card, label, row, spacer } from '../language/objects';
import { pageMargin } from '../language/page';
import { screen } from '../language/screen';
import { DISHES, dishes } from './data-model';
import { routeRecord, SCREENS } from './words';

/** These are shown by others. */
const PARTS: ScreenIdentity[] = [SCREENS.contents, SCREENS.dish, SCREENS.openingHours];

/** What the language of screens can do, one screen for each family of objects. */
export const contents = screen(SCREENS.contents, {
  layout: { paddingTop: 32, paddingBottom: 24, ...pageMargin },
  body: [
    label('Sampler', { isHeading: true, fontSize: 28, fontWeight: '700' }),
    ...Object.values(SCREENS)
      .filter((it) => !PARTS.includes(it))
      .map((it) =>
        card([row([label(it.name), spacer(), icon('chevron-right', { color: GREY })])], {
          layout: { marginTop: 12 },
          onTap: run(go(it)),
        }),
      ),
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
