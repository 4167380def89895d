/*
 * Gives guests the shared photo viewer under their own screen id.
 */
import { SCREENS } from '../../app-definition/screen-ids';
import { photoViewer } from '../shared/photo-viewer';

export const noAccountViewPhotoLarge = photoViewer(SCREENS.noAccountViewPhotoLarge);
