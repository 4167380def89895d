import type { ManifestMap } from '../runtime/types';
import { countdown } from './marketplace/Countdown/Countdown.manifest';
import { imageZoom } from './marketplace/ImageZoom/ImageZoom.manifest';
import { lottie } from './marketplace/Lottie/Lottie.manifest';
import { map } from './marketplace/Map/MarkerMap.manifest';
import { multiselectDropdown } from './marketplace/MultiselectDropdown/MultiselectDropdown.manifest';
import { starRating } from './marketplace/StarRating/StarRating.manifest';
import { twoStateButton } from './marketplace/TwoStateButton/TwoStateButton.manifest';
import { actionButton } from './material-components/ActionButton/ActionButton.manifest';
import { appBar } from './material-components/AppBar/AppBar.manifest';
import { avatarList } from './material-components/AvatarList/AvatarList.manifest';
import { button } from './material-components/Button/Button.manifest';
import { cardList } from './material-components/CardList/CardList.manifest';
import { chipList } from './material-components/ChipList/ChipList.manifest';
import { horizontalImageList } from './material-components/HorizontalImageList/HorizontalImageList.manifest';
import { icon } from './material-components/Icon/Icon.manifest';
import { iconToggle } from './material-components/IconToggle/IconToggle.manifest';
import { imageList } from './material-components/ImageList/ImageList.manifest';
import { simpleList } from './material-components/SimpleList/SimpleList.manifest';
import { tabNavigator } from './material-components/TabNavigator/TabNavigator.manifest';

/** What each library component takes, and how the runtime is to fill it. */
export const libraryComponentManifests: ManifestMap = {
  '@pelbrinapp/map-component': { Map: map },
  countdown: { Countdown: countdown },
  'multiselect-dropdown': { MultiselectDropdown: multiselectDropdown },
  lottie: { Lottie: lottie },
  zoomableimagelib: { ImageZoom: imageZoom },
  'two-state-button': { TwoStateButton: twoStateButton },
  'star-rating': { StarRating: starRating },
  '@pelbrinapp/material-components': {
    ActionButton: actionButton,
    AppBar: appBar,
    AvatarList: avatarList,
    Button: button,
    CardList: cardList,
    ChipList: chipList,
    HorizontalImageList: horizontalImageList,
    Icon: icon,
    IconToggle: iconToggle,
    ImageList: imageList,
    SimpleList: simpleList,
    TabNavigator: tabNavigator,
  },
};
