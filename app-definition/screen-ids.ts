import type { ScreenIdentity } from '../language/define';

/**
 * Every screen of the app. Ids and names are final: stored inputs, links and reports go by them,
 * blanks at the end of a name included. A new screen takes any new word as its id.
 *
 * The keys may change: they say what a screen is for, which some of the names do not. A "spot vendor" is
 * the vendor whose scheduled spot people come from.
 */
export const SCREENS = {
  // Start and sign-in
  loadingScreen: { id: '3pn9ipuynohjp7aftk8i6xbl9', name: 'Loading Screen' },
  welcome: { id: '86eixnlhdx78qd8yy7xuj7f15', name: 'Welcome' },
  login: { id: 'e19e6222746642d7a01309e72004b7c1', name: 'Login' },
  signUp: { id: '66d4681aca0e4676b3cbbd04e076bb34', name: 'Sign Up' },
  vendorSignUp: { id: '0kubcw8ycvolizwvbq0bbhctk', name: 'Vendor Sign Up' },
  updateAvailable: { id: 'cwb1c0tv3tmaxnnbpd4gw1tyo', name: 'Update Available' },
  confirmDeleteVendorAccount: {
    id: '6nfg3a59s3qx9cikx1cg4x3rv',
    name: 'Confirm Delete Vendor Account',
  },
  privacyPolicy: { id: '40g6cft7ghexxdsibl3rgk4yk', name: 'Privacy Policy' },
  termsAndConditions: { id: '8zj165enb83wrf3qyir7w5fat', name: 'Terms & Conditions' },
  // Customer
  userHomeListView: { id: '9nmfrtatyl3ow1gwgowhroiz2', name: 'User Home List View' },
  userHomeMapView: { id: '62bidi7sd82uz9t091tfeg6mp', name: 'User Home Map View' },
  viewVendorProfile: { id: '2wfainzrn417y1pq70s29i8b5', name: 'View Vendor Profile' },
  userDiscover: { id: '7jzv8yrym6k5249rkihh3vfmg', name: 'User Discover' },
  userDiscoverSearch: { id: '37c2837lzb62zm7v63t49edrz', name: 'User Discover Search' },
  userViewPhotoLarge: { id: '8ei4pqct73g5huxm1gz1wfrpd', name: 'user view Photo Large' },
  viewSpotVendorProfile: { id: '9t3dmly5iu7f62xof34yx1cyq', name: 'View Vendor Profile 2' },
  viewVendorOnMapModal: { id: '1tujsro3auxcgxgziyswd85ju', name: 'View Vendor on Map Modal' },
  chooseNavigation: { id: '9qxqhargsfo28usd76farggvw', name: 'Choose Navigation' },
  chooseNavigationToSpotVendor: { id: '37i0fdzu39nx1pjan8vae4z2j', name: 'Choose Navigation 2' },
  chooseNavigationToSpot: { id: 'bmkev8ekop0qyu3v4ssulhl32', name: 'Choose Navigation SS' },
  chooseNavigationToSpotInApp: { id: '4nxzv5qz6wpke7qu3uqlecxig', name: 'Choose Navigation 3' },
  viewVendorsScheduledSpots: {
    id: '6840jk2bactj05rgnf3o21h5c',
    name: 'View Vendors Scheduled Spots',
  },
  viewSpotVendorsScheduledSpots: {
    id: '65mxlzbc2py7cefvsl48rx4nv',
    name: 'View Vendors Scheduled Spots 2',
  },
  viewScheduledSpotsListView: {
    id: '9i410q93rnantjs1xn7b6ko4c',
    name: 'View Scheduled Spots List View',
  },
  viewScheduledSpotsMapView: {
    id: '17kx4oazpyabhbtl4f3alg8sp',
    name: 'View Scheduled Spots Map View',
  },
  scheduledSpotModal: { id: '5wnbzej5zum6qqop244u5b4rb', name: 'Scheduled Spot Modal' },
  scheduledSpotDescriptionModal: {
    id: '842cb4xopfkx2xbe8fxvxafv8',
    name: 'Scheduled Spot Modal 2',
  },
  viewReviews: { id: 'f41s8qvlg2ardlo5hpez38hhx', name: 'View Reviews' },
  leaveReview: { id: '3j1uxtvhmdus2x3k6ki57yzjp', name: 'Leave review' },
  confirmDeleteReview: { id: '2dma4j32n28auriqvrm1lojty', name: 'Confirm Delete Review' },
  viewSpotVendorReviews: { id: '4jdsi95wxdemhznhc79wj7g7q', name: 'View Reviews 2' },
  leaveSpotVendorReview: { id: 'dtmvx4001zsubbjxtd6wgo9hc', name: 'Leave Review 2' },
  leaveReviewFromLink: { id: '3fl7oidd1h29xjlrtqwuzz434', name: 'Leave Review 4' },
  userProfile: { id: '4ayoz9wx6xmvpkksgnlw8h628', name: 'User Profile' },
  userSettings: { id: '7dkhlvlmiojfpiikd1qxxuqxj', name: 'User Settings' },
  userViewFollowing: { id: 'cxow8cygjcfqycon2i4gxr9kt', name: 'User View Following' },
  userNameEdit: { id: 'dxyu6hsy590eps4dqx8jkbhv4', name: 'User Name Edit' },
  userStateEdit: { id: 'by5y784pax0m4r1g8eile1zw3', name: 'State Edit 2' },
  milesRadiusEdit: { id: '0e06swqk56e465tk9288mhchk', name: 'Miles Radius Edit' },
  confirmDeleteUserAccount: {
    id: '9uznkid49xpqe9dzxwrctbjhi',
    name: 'Confirm Delete User Account',
  },
  // Vendor
  vendorHome: { id: 'a1lpr4nkwqwjjj6qu6dvtbcf8', name: 'Vendor Home' },
  openUntil: { id: 'bx1d78dv8i4pvpvnpcpr9xm9m', name: 'Open Until' },
  olderOpenUntil: { id: '901gqbw8s0tu0h0q5kaes5ogd', name: 'Open Until?' },
  vendorScheduledSpots: { id: '47tj6olfkrkhu7k4sg5xhisij', name: 'Vendor Scheduled Spots' },
  editScheduledSpot: { id: '4ossdq4n75nnb2z3gsgqc6yhh', name: 'Edit scheduled spot' },
  pastScheduledSpots: { id: '0jwi89s5c50nms859byptt5fd', name: 'Past Scheduled Spots' },
  vendorScheduleSpotModal: { id: 'b8wjcsbpf5qmx5aguh6dxm2fo', name: 'Vendor Schedule Spot Modal ' },
  savedSpots: { id: '9gze6unk0tnzr8qe2mk6s3zeg', name: 'Saved Spots' },
  repeatSavedSpotModal: { id: '8wt59glq2g951gjigfmbes27h', name: 'Repeat Saved Spot Modal' },
  confirmDeleteScheduledSpot: {
    id: 'c2xoo5turfo28r2iog2we5pbx',
    name: 'Confirm Delete Scheduled Spot',
  },
  confirmDeleteSavedSpot: { id: 'bzgle0z6tb3n2fchp6l9cgz8j', name: 'Confirm Delete Saved Spot' },
  vendorViewReviews: { id: 'e8m08bp2bs1e1xo0dtpffzjpa', name: 'Vendor View Reviews' },
  vendorProfile: { id: 'f27fj1d33uo4tuk75jkgt8rn8', name: 'Vendor Profile' },
  vendorSettings: { id: '3wsen0izlw0xe5dau3prdq974', name: 'Vendor Settings' },
  vendorNameEdit: { id: '1qy5vfqa6lsywyx697wkwgak9', name: 'Vendor Name Edit' },
  vendorLinkEdit: { id: '3816t6sc0fy1d480cqcs8yeid', name: 'Vendor Link Edit' },
  vendorContactPhoneNumberEdit: {
    id: '4tcnr4or2mva7gtf48s2bl3ra',
    name: 'Vendor Contact Phone Number Edit',
  },
  cityEdit: { id: '9il957yn31yfyuvsiwt1bzjrd', name: 'City edit' },
  vendorSpecializes: { id: 'bni0syaia5bigcui8a4tz27ty', name: 'Vendor Specializes' },
  stateEdit: { id: '95qdzt7tahrr3lsep1v2qrv6x', name: 'State Edit' },
  vendorCuisineEdit: { id: '9vcpns7h1vkea44oensmnq5w1', name: 'Vendor Cuisine Edit' },
  vendorProfilePhotoEdit: { id: 'c1h3aa6yw9vch9st47bth5nc3', name: 'Vendor Profile Photo Edit' },
  createPost: { id: 'brvm7hbf0n3cv3ycvd573jdsx', name: 'Create Post' },
  confirmDeletePost: { id: 'a6s910f3pnk3z8rkuxo46ast3', name: 'Confirm Delete Post' },
  vendorViewPhotoLarge: { id: 'csnk2tybh44re02xmfrkhwe4m', name: 'Vendor View Photo Large' },
  vendorDiscover: { id: '0d8t73t3ril1feecrecia5pu3', name: 'Vendor Discover' },
  vendorViewVendorProfile: { id: '5jfmjkcojbmp8wq5ypjv3pe95', name: 'Vendor View Vendor Profile' },
  vendorListView: { id: '78vea8kkqy2ieg8fsde0emzn9', name: 'Vendor List View' },
  vendorMapView: { id: '7qhaadvuv1sv9odiys0ednu9x', name: 'Vendor Map View' },
  // Guest
  noAccountHomeListSearch: { id: 'f28oj7t07i5qn79bdrowm6n7k', name: 'No Account Home List Search' },
  noAccountUserHomeMapView: {
    id: '92zirb3lnxemqy7nnednjkbad',
    name: 'No Account User Home Map View',
  },
  noAccountProfile: { id: '4fimqthrezrb6f7yr56m4258g', name: 'No Account Profile' },
  noAccountScheduledSpotsSearch: {
    id: 'etw9fee1b3dw1jvuxxdd6rlg4',
    name: 'No Account Scheduled Spots Search',
  },
  noAccountScheduledSpotsMapView: {
    id: '62p9cxxolg74cjryr230l2evs',
    name: 'No Account Scheduled Spots Map View',
  },
  noAccountScheduledSpotsListView: {
    id: 'blz31e9f5f938qkgtd6vy78ae',
    name: 'No Account Scheduled Spots Search 2',
  },
  noAccountDiscover: { id: '1wqupvcqt664xoseodff55964', name: 'No Account Discover' },
  noAccountDiscoverSearch: { id: '6xgh03o7u0bzp4oo9dm1k54kb', name: 'No Account Discover Search' },
  discoverTrial: { id: 'd4l9eukfsuapvn6655h35roqq', name: 'Test  3' },
  noAccountViewVendorProfile: {
    id: '8h4qd68n9l9tedrizuylb2pns',
    name: 'No Account View Vendor Profile',
  },
  noAccountChooseNavigation: {
    id: '2371r01brji4ptyoz2h1ufaor',
    name: 'No Account Choose Navigation',
  },
  noAccountViewVendorOnMapModal: {
    id: '375t9j13cgx8bgnoupcw8tufn',
    name: 'No Account View Vendor On Map Modal',
  },
  noAccountViewSpotVendorProfile: {
    id: '75d3yre068f3h8dstluclrn9y',
    name: 'No Account View Vendor Profile 2',
  },
  noAccountViewAllScheduledSpots: {
    id: '4hvf0eeu2do58qw5kbdvox2b9',
    name: 'No Account View Vendors Scheduled Spots  2',
  },
  noAccountScheduledSpotModal: {
    id: '8ll5py5aiee0j1dmdtt4ea889',
    name: 'No Account Scheduled Spot Modal',
  },
  noAccountChooseNavigationToSpotVendor: {
    id: '8wilslgo5d7383ntzldrw0dz7',
    name: 'No Account Choose Navigation 2',
  },
  noAccountViewVendorsScheduledSpots: {
    id: 'ds4zeglkheck575yo3b5e54na',
    name: 'No account View Vendors Scheduled Spots ',
  },
  noAccountViewPhotoLarge: { id: 'ctqvny5esxwpjtjvt0bu15y5g', name: 'No account view Photo Large' },
  // Administrator
  adminScreen: { id: '2o4lngqmitfs7h4xsqjftl83s', name: 'Admin Screen' },
  remindVendorsOfTodaysSpots: {
    id: 'apubl532z7l4q2cee5djx6v3r',
    name: 'Select Vendors For Notification  3',
  },
  closeOverdueVendors: { id: 'afh4lzsb09tek5enkfwdtmm93', name: 'Vendors 2' },
  notifyAbsentVendors: {
    id: '09k8borzjujzub5z5d9auf9r8',
    name: 'Select Vendors For Notification  4',
  },
  setCustomersRadius: { id: 'ema971iguhszclqmbobr19wdj', name: 'Vendors' },
  vendorHomeTrial: { id: '8m3h867ne87n97kojlq0o4ozi', name: 'Test 2' },
  setPermanentLocationAndHours: {
    id: '6kso80zn6b89dqdn73270mebk',
    name: 'Set Permanent Location & Hours',
  },
} as const satisfies Record<string, ScreenIdentity>;
