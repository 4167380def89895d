import { TABLES } from '../../app-definition/data-ids';
import type { ObjectSource, Steps } from '../../language/define';
import { component, type ObjectSettings } from '../../language/objects';
import { pageMargin } from '../../language/page';
import type { Chain } from '../../language/sources';
import { bound, text } from '../../language/values';
import { rowOf } from '../shared/records';

interface UserPicker extends Omit<ObjectSettings, 'onTap'> {
  /** The id or the name of the binding that lists them. */
  list: string;
  users: Chain;
  label(user: Chain): Chain;
  /** What happens to a user as soon as it is selected. */
  onSelect?(user: Chain): Steps;
}

/** A field that opens the list of users, in which several can be selected. */
export function userPicker({
  list,
  users,
  label,
  onSelect,
  layout,
  ...settings
}: UserPicker): ObjectSource {
  const user = rowOf(TABLES.users, list);
  return component('multiselect-dropdown', 'MultiselectDropdown', {
    itemList: bound(users, { id: list }),
    itemLabel: text(label(user)),
    ...(onSelect && { selectedAction: onSelect(user) }),
    stringOverrides: {
      selectSomeItems: 'Select some items...',
      allItemsAreSelected: 'All items are selected',
      selectAll: 'Select all',
      search: 'Search',
    },
    layout: { marginTop: 24, ...pageMargin, ...layout },
    ...settings,
  });
}
