/*
 * Reads the names behind a vendor's relations and supplies the two conditions that mark a vendor
 * as let in.
 */
import { FIELDS } from '../../app-definition/data-ids';
import type { Chain } from '../../language/sources';
import { having, is } from '../../language/values';

const { users, states, cuisines } = FIELDS;

/**
 * The vendor holds a relation, so the name is read from the related record.
 */
export const cuisineOf = (vendor: Chain) => vendor.related(users.cuisine).field(cuisines.name);
export const stateOf = (vendor: Chain) => vendor.related(users.state).field(states.name);

/** The vendors that the administrator has let in. */
export const letIn = () => [having(users.vendor, is.true()), having(users.approved, is.true())];
