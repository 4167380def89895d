/*
 * Gives the shared photo viewer the vendors' screen id.
 */
import { SCREENS } from '../../app-definition/screen-ids';
import { photoViewer } from '../shared/photo-viewer';

export const vendorViewPhotoLarge = photoViewer(SCREENS.vendorViewPhotoLarge);
