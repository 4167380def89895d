import { FIELDS } from '../../app-definition/data-ids';
import type { Chain } from '../../language/sources';
import { is, shownIf } from '../../language/values';

const { users } = FIELDS;

/**
 * What is shown while a vendor is open, or closed. Until the vendor's record has been loaded, neither
 * of them is. Lists of open vendors go by the closing time instead: see `openNow`.
 */
export const whileOpen = (vendor: Chain) => shownIf(vendor.field(users.currentlyOpen), is.true());
export const whileClosed = (vendor: Chain) =>
  shownIf(vendor.field(users.currentlyOpen), is.false());
