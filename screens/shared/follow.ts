import { FIELDS } from '../../app-definition/data-ids';
import { run, untilDone, update } from '../../language/actions';
import type { ObjectSource, Steps } from '../../language/define';
import { component, type ObjectSettings } from '../../language/objects';
import type { SideToggle } from '../../language/record-list';
import type { Chain } from '../../language/sources';
import { own } from './records';

const { users } = FIELDS;

/**
 * Whom people follow and who follows a vendor are two lists. Both change or neither: who is missing from the
 * second one is not told of openings, and who stays there hears of them for good.
 */
const follow = (vendor: Chain): Steps =>
  run(
    update(own(), { [users.following]: vendor.added() }),
    untilDone(update(vendor, { [users.followers]: own().added() })),
  );
export const unfollow = (vendor: Chain): Steps =>
  run(
    update(own(), { [users.following]: vendor.removed() }),
    untilDone(update(vendor, { [users.followers]: own().removed() })),
  );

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
