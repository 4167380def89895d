import type { ScreenDefinition } from '../runtime/types';
import { userHomeListView } from './customer/user-home-list-view';
import { userHomeMapView } from './customer/user-home-map-view';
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

  vendorHome,
  openUntil,
  olderOpenUntil,
  confirmDeleteVendorAccount,
];
