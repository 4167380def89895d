import { FIELDS } from '../../app-definition/data-ids';
import type { Chain } from '../../language/sources';

const { users, states, cuisines } = FIELDS;

export const cuisineOf = (vendor: Chain) => vendor.related(users.cuisine).field(cuisines.name);
export const stateOf = (vendor: Chain) => vendor.related(users.state).field(states.name);
