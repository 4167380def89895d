import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { go, run } from '../../language/actions';
import type { ObjectSource } from '../../language/define';
import { component, MATERIAL } from '../../language/objects';
import { pageHead, pageTitle } from '../../language/page';
import { emptyState, recordList } from '../../language/record-list';
import { screen } from '../../language/screen';
import { bound, text } from '../../language/values';
import { photoOf } from '../shared/pictures';
import { every, rowOf } from '../shared/records';
import { cuisineOf } from '../shared/vendors';
import { findable } from './vendor-lists';

const { users } = FIELDS;

/** The list and the cards ask for the same vendors, so one request serves both. */
const vendors = () => every(TABLES.users).where(...findable());
const openProfile = () => run(go(SCREENS.noAccountViewVendorProfile));

/** One vendor beside the other, to be looked through sideways. */
function sidewaysCards(): ObjectSource {
  const vendor = rowOf(TABLES.users, 'cards');
  return component(MATERIAL, 'HorizontalImageList', {
    imageList: bound(vendors(), { id: 'cards' }),
    image: photoOf(vendor.field(users.profileImage), null),
    clickActions: openProfile(),
    imageSpacing: 13,
    imageChild: { shape: 2, imageSize: 220, imageRounding: 23, shadow: true },
    imageOverlay: {
      enabled: true,
      textSwitch: true,
      textPos: 0,
      backgroundEffect: 0,
      title: '',
      subtitle: '',
    },
    bottomBarText: {
      enabled: true,
      bbTitle: text(vendor.field(users.companyName)),
      bbSubtitle: text(cuisineOf(vendor)),
      bbSubtitlePos: 'column',
    },
    bottomBarStyle: {
      enabled: true,
      bbBackground: true,
      bbBackgroundColor: '#f5f5f5',
      bbBorder: true,
      bbBorderColor: '#E0E0E0',
      bbShadow: true,
    },
    bottomBarButtons: { enabled: true, leftButton: false, rightButton: false },
    listEmptyState: emptyState(),
    layout: { marginTop: 16, marginBottom: 16 },
  });
}

/** A trial of other ways to show all vendors. No screen opens it; links do. */
export const discoverTrial = screen(SCREENS.discoverTrial, {
  body: [
    pageTitle('Discover', {
      fontSize: 30,
      layout: pageHead,
    }),
    recordList({
      list: 'vendors',
      records: vendors(),
      firstLine: (vendor) => ({ text: [vendor.field(users.companyName)], lines: 1 }),
      secondLine: (vendor) => ({ text: [cuisineOf(vendor), '\u00a0Plates'], lines: 1 }),
      left: (vendor) => photoOf(vendor.field(users.profileImage)),
      onPress: openProfile(),
      hasSearch: true,
      emptyText: 'no results!',
      isLive: true,
      rounding: 4,
      layout: { marginTop: 16 },
    }),
    sidewaysCards(),
  ],
});
