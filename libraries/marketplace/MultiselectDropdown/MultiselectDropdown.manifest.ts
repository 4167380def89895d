import type { LibraryComponentManifest } from '../../../runtime/types';
import { actions, child, lists, perRecordOf, texts } from '../../declare';

export const multiselectDropdown: LibraryComponentManifest = {
  displayName: 'MultiSelect Dropdown',
  props: [
    ...lists('itemList'),
    ...perRecordOf('itemList', [
      ...texts('itemLabel'),
      ...actions('selectedAction'),
      {
        name: 'deselectedAction',
        type: 'action',
        arguments: [{ type: 'text', displayName: 'Selected Item' }],
      },
    ]),
  ],
  childComponents: [
    child(
      'stringOverrides',
      'Texts',
      texts('selectSomeItems', 'allItemsAreSelected', 'selectAll', 'search'),
    ),
  ],
};
