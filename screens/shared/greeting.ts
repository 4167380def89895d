import type { ObjectSource } from '../../app-definition/define';
import { storefrontIcon } from './icons';
import { label, row, spacer } from './objects';
import type { Chain } from './sources';

const side = { marginLeft: 16, marginRight: 16 };

/** The words around a name step back behind it; without one they are as large as any text. */
const smallBesideName = (name?: Chain) => (name ? 13 : 16);

/** "WELCOME!", the shop, and who is welcome. */
export const greeting = (name?: Chain, nameSize = 20): ObjectSource[] => [
  row(
    [
      label('WELCOME!', { isHeading: true, fontSize: smallBesideName(name), fontWeight: '500' }),
      spacer(),
      storefrontIcon(),
    ],
    { marginTop: 34, ...side },
  ),
  ...(name ? [label(name, { fontSize: nameSize, fontWeight: '700', layout: side })] : []),
];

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
