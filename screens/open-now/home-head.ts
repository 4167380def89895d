import type { ObjectSource } from '../../language/define';
import { DARK_GREY } from '../../language/greys';
import { label } from '../../language/objects';
import { pageMargin } from '../../language/page';
import type { Chain } from '../../language/sources';
import { greeting, smallBesideName } from '../shared/greeting';

/** What the list and the map of a hungry person's home begin with. Guests have no name. */
export const homeHead = (name?: Chain): ObjectSource[] => [
  ...greeting(name),
  label('Vendors Open Now!', {
    isHeading: true,
    fontSize: smallBesideName(name),
    fontWeight: '700',
    color: DARK_GREY,
    layout: { marginTop: 4, ...pageMargin },
  }),
];
