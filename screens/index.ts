/**
 * All screens of the app, under their names in `app-definition/screen-ids.ts`. They are named one by one
 * so that a file is not even read before one of its screens is opened.
 */
export {
  confirmDeleteUserAccount,
  confirmDeleteVendorAccount,
} from './account/confirm-delete-account';
export { milesRadiusEdit, userNameEdit, userStateEdit } from './account/user-field-editors';
export { noAccountProfile, userProfile } from './account/user-profile';
export { userSettings } from './account/user-settings';
export { userViewFollowing } from './account/user-view-following';
export { vendorCuisineEdit } from './account/vendor-cuisine-edit';
export {
  cityEdit,
  stateEdit,
  vendorContactPhoneNumberEdit,
  vendorLinkEdit,
  vendorNameEdit,
  vendorProfilePhotoEdit,
  vendorSpecializes,
} from './account/vendor-field-editors';
export { vendorSettings } from './account/vendor-settings';
export { adminScreen } from './administrator/admin-screen';
export { closeOverdueVendors } from './administrator/close-overdue-vendors';
export { notifyAbsentVendors } from './administrator/notify-absent-vendors';
export { remindVendorsOfTodaysSpots } from './administrator/remind-vendors-of-todays-spots';
export { setCustomersRadius } from './administrator/set-customers-radius';
export { setPermanentLocationAndHours } from './administrator/set-permanent-location-and-hours';
export { vendorHomeTrial } from './administrator/vendor-home-trial';
export { discoverTrial } from './discover/discover-trial';
export { noAccountDiscover, noAccountDiscoverSearch } from './discover/no-account-discover';
export { userDiscover, userDiscoverSearch } from './discover/user-discover';
export { vendorDiscover } from './discover/vendor-discover';
export { noAccountHomeListSearch, noAccountUserHomeMapView } from './open-now/no-account-home';
export { userHomeListView, userHomeMapView } from './open-now/user-home';
export { vendorListView, vendorMapView } from './open-now/vendors-open-now';
export {
  noAccountViewVendorOnMapModal,
  viewVendorOnMapModal,
} from './open-now/view-vendor-on-map-modal';
export { olderOpenUntil, openUntil } from './opening/open-until';
export { vendorHome } from './opening/vendor-home';
export { confirmDeleteReview } from './reviews/confirm-delete-review';
export { leaveReview, leaveReviewFromLink, leaveSpotVendorReview } from './reviews/leave-review';
export { vendorViewReviews, viewReviews, viewSpotVendorReviews } from './reviews/view-reviews';
export { confirmDeleteSavedSpot, confirmDeleteScheduledSpot } from './schedule/confirm-delete-spot';
export { editScheduledSpot } from './schedule/edit-scheduled-spot';
export { pastScheduledSpots } from './schedule/past-scheduled-spots';
export { savedSpots } from './schedule/saved-spots';
export { repeatSavedSpotModal, vendorScheduleSpotModal } from './schedule/schedule-spot';
export { vendorScheduledSpots } from './schedule/vendor-scheduled-spots';
export {
  noAccountScheduledSpotModal,
  scheduledSpotDescriptionModal,
  scheduledSpotModal,
} from './spots/scheduled-spot-modal';
export {
  noAccountScheduledSpotsListView,
  noAccountScheduledSpotsMapView,
  noAccountScheduledSpotsSearch,
  viewScheduledSpotsListView,
  viewScheduledSpotsMapView,
} from './spots/view-scheduled-spots';
export {
  noAccountViewAllScheduledSpots,
  noAccountViewVendorsScheduledSpots,
  viewSpotVendorsScheduledSpots,
  viewVendorsScheduledSpots,
} from './spots/view-vendors-scheduled-spots';
export { privacyPolicy, termsAndConditions } from './start/legal/legal-texts';
export { loadingScreen } from './start/loading-screen';
export { login } from './start/login';
export { signUp } from './start/sign-up';
export { updateAvailable } from './start/update-available';
export { vendorSignUp } from './start/vendor-sign-up';
export { welcome } from './start/welcome';
export {
  chooseNavigation,
  chooseNavigationToSpot,
  chooseNavigationToSpotInApp,
  chooseNavigationToSpotVendor,
  noAccountChooseNavigation,
  noAccountChooseNavigationToSpotVendor,
} from './vendor-page/choose-navigation';
export { confirmDeletePost } from './vendor-page/confirm-delete-post';
export { createPost } from './vendor-page/create-post';
export {
  noAccountViewSpotVendorProfile,
  noAccountViewVendorProfile,
} from './vendor-page/no-account-view-vendor-profile';
export {
  noAccountViewPhotoLarge,
  userViewPhotoLarge,
  vendorViewPhotoLarge,
} from './vendor-page/photo-viewer';
export { vendorProfile } from './vendor-page/vendor-profile';
export {
  vendorViewVendorProfile,
  viewSpotVendorProfile,
  viewVendorProfile,
} from './vendor-page/view-vendor-profile';
