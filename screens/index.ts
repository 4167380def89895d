import type { ScreenDefinition } from '../runtime/types';
import { userDiscover } from './customer/user-discover';
import { userDiscoverSearch } from './customer/user-discover-search';
import { userHomeListView } from './customer/user-home-list-view';
import { userHomeMapView } from './customer/user-home-map-view';
import { userViewPhotoLarge } from './customer/user-view-photo-large';
import { viewVendorProfile, viewVendorProfile2 } from './customer/view-vendor-profile';
import { leaveReview, leaveReview2, leaveReview4 } from './reviews/leave-review';
import { viewReviews, viewReviews2 } from './reviews/view-reviews';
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

  vendorHome,
  openUntil,
  olderOpenUntil,
  confirmDeleteVendorAccount,
];
