import { SCREENS } from '../../app-definition/screen-ids';
import { photoViewer } from '../shared/photo-viewer';

export const userViewPhotoLarge = photoViewer(SCREENS.userViewPhotoLarge);
