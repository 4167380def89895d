/*
 * Two screens that invite guests to sign up or log in, alike but for screen id, number and text.
 */
import { SCREENS } from '../../app-definition/screen-ids';
import { invitingTab } from './login-invitation';

export const noAccountProfile = invitingTab(
  SCREENS.noAccountProfile,
  3,
  'Sign up or log in to access your profile page!',
);

export const noAccountScheduledSpotsSearch = invitingTab(
  SCREENS.noAccountScheduledSpotsSearch,
  2,
  'Sign up or log in as a consumer to access vendor scheduled spots!',
);
