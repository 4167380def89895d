import type { ScreenDefinition } from '../runtime/types';
import { confirmDeleteUserAccount } from './account/confirm-delete-user-account';
import { milesRadiusEdit, stateEdit2, userNameEdit } from './account/user-field-editors';
import { userProfile } from './account/user-profile';
import { userSettings } from './account/user-settings';
import { userViewFollowing } from './account/user-view-following';
import { adminScreen } from './administrator/admin-screen';
import { selectVendorsForNotification3 } from './administrator/select-vendors-for-notification-3';
import { selectVendorsForNotification4 } from './administrator/select-vendors-for-notification-4';
import { setPermanentLocationAndHours } from './administrator/set-permanent-location-and-hours';
import { test2 } from './administrator/test-2';
import { vendors } from './administrator/vendors';
import { vendors2 } from './administrator/vendors-2';
import { userDiscover } from './customer/user-discover';
import { userDiscoverSearch } from './customer/user-discover-search';
import { userHomeListView } from './customer/user-home-list-view';
import { userHomeMapView } from './customer/user-home-map-view';
import { userViewPhotoLarge } from './customer/user-view-photo-large';
import { viewVendorProfile, viewVendorProfile2 } from './customer/view-vendor-profile';
import { noAccountProfile, noAccountScheduledSpotsSearch } from './guest/inviting-tabs';
import { noAccountDiscover, noAccountDiscoverSearch } from './guest/no-account-discover';
import { noAccountHomeListSearch } from './guest/no-account-home-list-search';
import { noAccountScheduledSpotModal } from './guest/no-account-scheduled-spot-modal';
import { noAccountUserHomeMapView } from './guest/no-account-user-home-map-view';
import { noAccountViewPhotoLarge } from './guest/no-account-view-photo-large';
import {
  noAccountViewVendorProfile,
  noAccountViewVendorProfile2,
} from './guest/no-account-view-vendor-profile';
import { test3 } from './guest/test-3';
import { confirmDeleteReview } from './reviews/confirm-delete-review';
import { leaveReview, leaveReview2, leaveReview4 } from './reviews/leave-review';
import { vendorViewReviews, viewReviews, viewReviews2 } from './reviews/view-reviews';
import { confirmDeleteSavedSpot, confirmDeleteScheduledSpot } from './schedule/confirm-delete-spot';
import { editScheduledSpot } from './schedule/edit-scheduled-spot';
import { pastScheduledSpots } from './schedule/past-scheduled-spots';
import { savedSpots } from './schedule/saved-spots';
import { repeatSavedSpotModal, vendorScheduleSpotModal } from './schedule/schedule-spot';
import { vendorScheduledSpots } from './schedule/vendor-scheduled-spots';
import {
  chooseNavigation,
  chooseNavigation2,
  chooseNavigation3,
  chooseNavigationToSpot,
  noAccountChooseNavigation,
  noAccountChooseNavigation2,
} from './spots/choose-navigation';
import { scheduledSpotModal, scheduledSpotModal2 } from './spots/scheduled-spot-modal';
import {
  noAccountScheduledSpotsMapView,
  noAccountScheduledSpotsSearch2,
  viewScheduledSpotsListView,
  viewScheduledSpotsMapView,
} from './spots/view-scheduled-spots';
import {
  noAccountViewVendorOnMapModal,
  viewVendorOnMapModal,
} from './spots/view-vendor-on-map-modal';
import {
  noAccountViewVendorsScheduledSpots,
  noAccountViewVendorsScheduledSpots2,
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
import { vendorDiscover } from './vendor-browsing/vendor-discover';
import { vendorViewVendorProfile } from './vendor-browsing/vendor-view-vendor-profile';
import { vendorListView, vendorMapView } from './vendor-browsing/vendors-open-now';
import { confirmDeletePost } from './vendor-profile/confirm-delete-post';
import { createPost } from './vendor-profile/create-post';
import { vendorCuisineEdit } from './vendor-profile/vendor-cuisine-edit';
import {
  cityEdit,
  stateEdit,
  vendorContactPhoneNumberEdit,
  vendorLinkEdit,
  vendorNameEdit,
  vendorProfilePhotoEdit,
  vendorSpecializes,
} from './vendor-profile/vendor-field-editors';
import { vendorProfile } from './vendor-profile/vendor-profile';
import { vendorSettings } from './vendor-profile/vendor-settings';
import { vendorViewPhotoLarge } from './vendor-profile/vendor-view-photo-large';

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
  chooseNavigationToSpot,
  chooseNavigation3,
  viewVendorsScheduledSpots,
  viewVendorsScheduledSpots2,
  viewScheduledSpotsListView,
  viewScheduledSpotsMapView,
  scheduledSpotModal,
  scheduledSpotModal2,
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
  vendorScheduledSpots,
  vendorScheduleSpotModal,
  editScheduledSpot,
  pastScheduledSpots,
  confirmDeleteScheduledSpot,
  savedSpots,
  repeatSavedSpotModal,
  confirmDeleteSavedSpot,
  confirmDeleteVendorAccount,

  vendorProfile,
  vendorSettings,
  vendorNameEdit,
  vendorLinkEdit,
  vendorContactPhoneNumberEdit,
  vendorCuisineEdit,
  vendorSpecializes,
  cityEdit,
  stateEdit,
  vendorProfilePhotoEdit,
  createPost,
  vendorViewPhotoLarge,
  confirmDeletePost,
  vendorDiscover,
  vendorViewVendorProfile,
  vendorListView,
  vendorMapView,

  noAccountHomeListSearch,
  noAccountUserHomeMapView,
  noAccountProfile,
  noAccountScheduledSpotsSearch,
  noAccountScheduledSpotsSearch2,
  noAccountScheduledSpotsMapView,
  noAccountDiscover,
  noAccountDiscoverSearch,
  test3,
  noAccountViewVendorProfile,
  noAccountViewVendorProfile2,
  noAccountChooseNavigation,
  noAccountChooseNavigation2,
  noAccountViewVendorOnMapModal,
  noAccountScheduledSpotModal,
  noAccountViewVendorsScheduledSpots,
  noAccountViewVendorsScheduledSpots2,
  noAccountViewPhotoLarge,

  adminScreen,
  selectVendorsForNotification3,
  vendors2,
  selectVendorsForNotification4,
  vendors,
  test2,
  setPermanentLocationAndHours,
];
