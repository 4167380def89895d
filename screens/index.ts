import type { ScreenDefinition } from '../runtime/types';
import { confirmDeleteUserAccount } from './account/confirm-delete-user-account';
import { milesRadiusEdit, stateEdit2, userNameEdit } from './account/user-field-editors';
import { userProfile } from './account/user-profile';
import { userSettings } from './account/user-settings';
import { userViewFollowing } from './account/user-view-following';
import { userDiscover } from './customer/user-discover';
import { userDiscoverSearch } from './customer/user-discover-search';
import { userHomeListView } from './customer/user-home-list-view';
import { userHomeMapView } from './customer/user-home-map-view';
import { userViewPhotoLarge } from './customer/user-view-photo-large';
import { viewVendorProfile, viewVendorProfile2 } from './customer/view-vendor-profile';
import { confirmDeleteReview } from './reviews/confirm-delete-review';
import { leaveReview, leaveReview2, leaveReview4 } from './reviews/leave-review';
import { vendorViewReviews, viewReviews, viewReviews2 } from './reviews/view-reviews';
import { chooseNavigation, chooseNavigation2 } from './spots/choose-navigation';
import { viewVendorOnMapModal } from './spots/view-vendor-on-map-modal';
import {
  viewVendorsScheduledSpots,
  viewVendorsScheduledSpots2,
} from './spots/view-vendors-scheduled-spots';
import { privacyPolicy, termsAndConditions } from './start/legal/legal-texts';
import { loadingScreen } from './start/loading-screen';
import { login } from './start/login';
import { signUp } from './start/sign-up';
import { updateAvailable } from './start/update-available';
import { vendorSignUp } from './start/vendor-sign-up';
import { welcome } from './start/welcome';
import { confirmDeleteVendorAccount } from './vendor/confirm-delete-vendor-account';
import { olderOpenUntil, openUntil } from './vendor/open-until';
import { vendorHome } from './vendor/vendor-home';

/** All screens of the app. */
export const screens: ScreenDefinition[] = [
  loadingScreen,
  welcome,
  login,
  signUp,
  vendorSignUp,
  updateAvailable,
  privacyPolicy,
  termsAndConditions,

  userHomeListView,
  userHomeMapView,
  viewVendorProfile,
  viewVendorProfile2,
  userDiscover,
  userDiscoverSearch,
  userViewPhotoLarge,
  viewVendorOnMapModal,
  chooseNavigation,
  chooseNavigation2,
  viewVendorsScheduledSpots,
  viewVendorsScheduledSpots2,
  viewReviews,
  viewReviews2,
  leaveReview,
  leaveReview2,
  leaveReview4,
  vendorViewReviews,
  confirmDeleteReview,

  userProfile,
  userSettings,
  userViewFollowing,
  userNameEdit,
  stateEdit2,
  milesRadiusEdit,
  confirmDeleteUserAccount,

  vendorHome,
  openUntil,
  olderOpenUntil,
  confirmDeleteVendorAccount,
];
