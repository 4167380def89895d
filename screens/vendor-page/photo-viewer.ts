import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import type { ScreenIdentity } from '../../language/define';
import { closeIcon } from '../../language/icons';
import { columnSpacer, component, row } from '../../language/objects';
import { screen } from '../../language/screen';
import { photoOf } from '../shared/pictures';
import { routeRecord } from '../shared/records';

/** A screen that shows the post of its route on black, as large as one likes. */
const photoViewer = (identity: ScreenIdentity) =>
  screen(identity, {
    frame: 'black',
    body: [
      row([closeIcon(30, '#f5f5f5')], { marginTop: 32, marginLeft: 16 }),
      columnSpacer(),
      component('zoomableimagelib', 'ImageZoom', {
        image: photoOf(routeRecord(TABLES.vendorPosts).field(FIELDS.vendorPosts.image), null),
        resizeMode: 'contain',
        backgroundColor: '@background',
        maxZoom: 4,
        longPress: { duration: 600 },
        width: 375,
        height: 209,
        // As much room below as the icon takes above: the photo stands in the middle.
        layout: { marginBottom: 42 },
      }),
      columnSpacer(),
    ],
  });

export const userViewPhotoLarge = photoViewer(SCREENS.userViewPhotoLarge);
export const vendorViewPhotoLarge = photoViewer(SCREENS.vendorViewPhotoLarge);
export const noAccountViewPhotoLarge = photoViewer(SCREENS.noAccountViewPhotoLarge);
