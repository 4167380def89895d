import { FIELDS } from '../../app-definition/data-ids';
import type { ObjectSource } from '../../app-definition/define';
import { greeting } from '../shared/nearby';
import { label } from '../shared/objects';
import { own } from '../shared/sources';

/** What the list and the map of the customer's home begin with. */
export const homeHead = (): ObjectSource[] => [
  ...greeting(own().field(FIELDS.users.fullName)),
  label('Vendors Open Now!', {
    fontSize: 13,
    fontWeight: '700',
    color: 'rgba(66, 66, 66, 1)',
    layout: { marginTop: 4, marginLeft: 16, marginRight: 16 },
  }),
];

/** The two forms share the choices of the radius, so the second finds them already there. */
export const RADIUS_OPTIONS = '9w695qtexxn2dkpeurlxzsfzy';
