import { FIELDS } from '../../app-definition/data-ids';
import type { ObjectSource, Steps } from '../../app-definition/define';
import { actionTypes } from '../../runtime/constants';
import { run, update } from './actions';
import { component, type ObjectSettings } from './objects';
import type { SideToggle } from './record-list';
import { Chain, own } from './sources';

const { users } = FIELDS;

type Change = typeof actionTypes.CREATE_ASSOCIATION | typeof actionTypes.DELETE_ASSOCIATION;

/** Whom people follow and who follows a vendor are two lists, and both change. */
const change = (vendor: Chain, operation: Change): Steps => {
  const member = (record: Chain) => new Chain({ ...record, options: { operation } });
  return run(
    update(own(), { [users.following]: member(vendor) }),
    update(vendor, { [users.followers]: member(own()) }),
  );
};

export const follow = (vendor: Chain) => change(vendor, actionTypes.CREATE_ASSOCIATION);
export const unfollow = (vendor: Chain) => change(vendor, actionTypes.DELETE_ASSOCIATION);

const isFollowed = (vendor: Chain) => own().related(users.following).holds(vendor);

/** "Follow" or "Following". It runs the steps of the state that a tap leaves. */
export const followButton = (
  vendor: Chain,
  settings: Omit<ObjectSettings, 'onTap'> = {},
): ObjectSource =>
  component('two-state-button', 'TwoStateButton', {
    input: isFollowed(vendor),
    isToggle: true,
    activeText: 'Following',
    activeVariant: 'contained',
    activeButtonColor: '@text',
    activeTextColor: '@contrast:activeButtonColor',
    activePadding: 2,
    activeRounded: 18,
    activeShadow: true,
    activeActions: unfollow(vendor),
    inactiveText: 'Follow',
    inactiveVariant: 'contained',
    inactiveButtonColor: '@primary',
    inactiveTextColor: '@contrast:inactiveButtonColor',
    inactivePadding: 2,
    inactiveRounded: 18,
    inactiveShadow: true,
    inactiveActions: follow(vendor),
    styles: {
      activeText: { fontSize: 12, fontFamily: '@body', fontWeight: '500' },
      inactiveText: { fontSize: 12, fontFamily: '@body', fontWeight: '500' },
    },
    ...settings,
  });

/** The icon at the right end of a vendor's row. It runs the steps of the state that a tap enters. */
export const followToggle = (
  vendor: Chain,
  icons: Pick<SideToggle, 'activeIcon' | 'inactiveIcon'> = {
    activeIcon: 'person-remove-alt-1',
    inactiveIcon: 'person-add-alt-1',
  },
): SideToggle => ({
  ...icons,
  input: isFollowed(vendor),
  activeActions: follow(vendor),
  inactiveActions: unfollow(vendor),
});
