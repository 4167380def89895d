import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { go, run, update } from '../../language/actions';
import { filledButton } from '../../language/buttons';
import { select } from '../../language/inputs';
import { centred } from '../../language/objects';
import { pageMargin } from '../../language/page';
import { screen } from '../../language/screen';
import { is, shownIf } from '../../language/values';
import { cuisineOptions } from '../shared/choices';
import { own, selected } from '../shared/records';

const { users } = FIELDS;

const CUISINE = 'cuisine';

/** The one detail that a vendor may also do without: then no cuisine is chosen. */
export const vendorCuisineEdit = screen(SCREENS.vendorCuisineEdit, {
  appBar: { title: 'Cuisine' },
  body: [
    select({
      id: CUISINE,
      ...cuisineOptions(),
      isLive: true,
      startsAt: own().related(users.cuisine),
      placeholder: 'Select...',
      fontSize: 16,
      layout: { marginTop: 24, ...pageMargin },
    }),
    centred(
      filledButton(
        'Update',
        {
          borderRadius: 50,
          // Before the vendor's own cuisine is there, the choice is empty without having been made.
          visibility: shownIf(own().field(users.email), is.filled()),
          layout: { minWidth: 180 },
        },
        run(
          update(own(), { [users.cuisine]: selected(TABLES.cuisines, CUISINE) }),
          go(SCREENS.vendorSettings),
        ),
      ),
      { marginTop: 35 },
    ),
  ],
});
