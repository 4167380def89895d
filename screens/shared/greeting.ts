import { settings } from '../../app-definition/settings';
import { openLink, run } from '../../language/actions';
import type { ObjectSource } from '../../language/define';
import { icon } from '../../language/icons';
import { label, row, spacer } from '../../language/objects';
import { pageHead, pageMargin } from '../../language/page';
import type { Chain } from '../../language/sources';

/** The owner's shop, in the device's own browser. */
const storefrontIcon = () =>
  icon(
    'shopping-cart',
    { color: '@primary', label: 'Shop' },
    run(openLink(settings.storefrontURL)),
  );

/** The words around a name step back behind it; without one they are as large as any text. */
export const smallBesideName = (name?: Chain) => (name ? 13 : 16);

/** "WELCOME!", the shop, and who is welcome. */
export const greeting = (name?: Chain, nameSize = 20): ObjectSource[] => [
  row(
    [
      label('WELCOME!', { isHeading: true, fontSize: smallBesideName(name), fontWeight: '500' }),
      spacer(),
      storefrontIcon(),
    ],
    pageHead,
  ),
  ...(name ? [label(name, { fontSize: nameSize, fontWeight: '700', layout: pageMargin })] : []),
];
