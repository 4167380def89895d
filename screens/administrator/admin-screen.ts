import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { back, go, run } from '../../language/actions';
import { arrowTo } from '../../language/app-bar';
import { filledButton } from '../../language/buttons';
import { label } from '../../language/objects';
import { pageMargin } from '../../language/page';
import { screen } from '../../language/screen';
import type { Chain } from '../../language/sources';
import { having, is } from '../../language/values';
import { forAdministrator } from '../shared/administrator';
import { tell } from '../shared/messages';
import { every } from '../shared/records';
import { letIn } from '../shared/vendors';
import { note, notifyButton } from './notifying';

const { users } = FIELDS;

const vendors = every(TABLES.users).where(...letIn());
const closedVendors = every(TABLES.users).where(
  ...letIn(),
  having(users.currentlyOpen, is.false()),
);
const consumers = every(TABLES.users).where(having(users.consumer, is.true()));
const everybody = every(TABLES.users);

const heading = (words: string) =>
  label(words, {
    isHeading: true,
    fontWeight: '700',
    textAlignment: 'center',
    layout: { marginTop: 32 },
  });

/** Sends one message to many people, and leaves the screen. */
const tellAll = (audience: Chain, button: string, message: string) =>
  notifyButton(
    button,
    { visibility: forAdministrator() },
    run(tell({ audience, body: [message], opens: SCREENS.loadingScreen }), back()),
  );

/** What the administrator says to whole groups of people, and the way to the other tools. */
export const adminScreen = screen(SCREENS.adminScreen, {
  appBar: { title: 'Admin Controls', left: arrowTo(SCREENS.userHomeListView) },
  layout: { paddingBottom: 32 },
  body: [
    heading('ALL Vendors'),
    tellAll(
      closedVendors,
      'Vendor push notification',
      'Your hungry customers are eagerly waiting for your delicious offerings. Boost your visibility by sharing your current location now📍',
    ),
    tellAll(
      closedVendors,
      'Vendor push notification',
      'Open for business? Share your location now to attract nearby customers! Tag @rovingplatesapp on Instagram to be featured!',
    ),
    note('(Triggers Open for Business? Notification\nfor closed vendors)'),
    tellAll(
      vendors,
      'Vendor push notification',
      "Schedule a spot to let customers know where you'll be in the future!",
    ),
    note('(Triggers to Schedule a Spot Notification\nfor ALL vendors)'),
    tellAll(
      vendors,
      'Vendor push notification',
      'Want to get noticed more? Tell as many people and customers that you know to download Roving Plates!',
    ),
    note('(Triggers to Spread the Word Notification\nfor ALL vendors)'),
    tellAll(
      vendors,
      'vendor push notification',
      "Don't forget to showcase your food and beverages on your profile page!",
    ),
    note('(Triggers to Showcase Food Notification\nfor ALL vendors)'),
    tellAll(
      vendors,
      'vendor push notification',
      'We added an option to add your City to your profile! Head over to your settings to input it. Make sure you are on the latest app version!',
    ),
    note('(Triggers to Add City to Profile)'),
    tellAll(
      vendors,
      'vendor push notification',
      "Don't forget to tag @rovingplatesapp in your Instagram posts to be featured on our page!",
    ),
    note('(Tells vendors to tag @rovingplatesapp on Instagram)'),

    heading('ALL Consumers'),
    tellAll(
      consumers,
      'User push notification',
      "Don't forget to follow your favorite vendors to never miss out on their location!",
    ),
    note('(Triggers Follow Vendors Notification for ALL Consumers)'),
    tellAll(
      consumers,
      'User push notification',
      "Don't forget to leave ratings and reviews for your favorite vendors!",
    ),
    note('(Triggers Leave Reviews for Vendors Notification for ALL Consumers)'),

    heading('SCHEDULED SPOTS UPCOMING'),
    notifyButton('Vendor push notification', {}, run(go(SCREENS.remindVendorsOfTodaysSpots))),
    tellAll(everybody, 'Holiday Notification', 'Happy New Year! 🎇'),
    tellAll(
      everybody,
      'amazon storefront',
      'We added a shopping cart icon to your home screen where you can check out our favorite food vendor and foodie essentials!',
    ),
    tellAll(
      everybody,
      'app update notification',
      'New app update! Go to your app store and update to our latest version for new features, bug fixes and better performance!',
    ),
    filledButton(
      'Clear Open Vendors',
      {
        contrastColor: '@contrast:primaryColor',
        borderRadius: 18,
        shadow: true,
        layout: { marginTop: 16, ...pageMargin },
      },
      run(go(SCREENS.closeOverdueVendors)),
    ),
  ],
});
