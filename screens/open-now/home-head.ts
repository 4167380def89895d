import type { ObjectSource } from '../../language/define';
import { label } from '../../language/objects';
import type { Chain } from '../../language/sources';
import { greeting, smallBesideName } from '../shared/greeting';

const side = { marginLeft: 16, marginRight: 16 };

/** What the list and the map of a hungry person's home begin with. Guests have no name. */
export const homeHead = (name?: Chain): ObjectSource[] => [
  ...greeting(name),
  label('Vendors Open Now!', {
    isHeading: true,
    fontSize: smallBesideName(name),
    fontWeight: '700',
    color: 'rgba(66, 66, 66, 1)',
    layout: { marginTop: 4, ...side },
  }),
];
