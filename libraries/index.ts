import type { ComponentType } from 'react';
import { Countdown } from './marketplace/Countdown/Countdown';
import { ImageZoom } from './marketplace/ImageZoom/ImageZoom';
import { Lottie } from './marketplace/Lottie/Lottie';
import { MarkerMap } from './marketplace/Map/MarkerMap';
import { MultiselectDropdown } from './marketplace/MultiselectDropdown/MultiselectDropdown';
import { StarRating } from './marketplace/StarRating/StarRating';
import { TwoStateButton } from './marketplace/TwoStateButton/TwoStateButton';
import { ActionButton } from './material-components/ActionButton/ActionButton';
import { AppBar } from './material-components/AppBar/AppBar';
import { AvatarList } from './material-components/AvatarList/AvatarList';
import { Button } from './material-components/Button/Button';
import { CardList } from './material-components/CardList/CardList';
import { ChipList } from './material-components/ChipList/ChipList';
import { HorizontalImageList } from './material-components/HorizontalImageList/HorizontalImageList';
import { Icon } from './material-components/Icon/Icon';
import { IconToggle } from './material-components/IconToggle/IconToggle';
import { ImageList } from './material-components/ImageList/ImageList';
import { SimpleList } from './material-components/SimpleList/SimpleList';
import { TabNavigator } from './material-components/TabNavigator/TabNavigator';

/**
 * Library name to component name to component, as screens name them. `marketplace/` holds the
 * libraries of a single component. The manifest beside each says what a screen can set.
 */
// biome-ignore lint/suspicious/noExplicitAny: every component declares its own properties.
export const libraries: Record<string, Record<string, ComponentType<any>>> = {
  '@pelbrinapp/map-component': { Map: MarkerMap },
  countdown: { Countdown },
  'multiselect-dropdown': { MultiselectDropdown },
  lottie: { Lottie },
  zoomableimagelib: { ImageZoom },
  'two-state-button': { TwoStateButton },
  'star-rating': { StarRating },
  '@pelbrinapp/material-components': {
    ActionButton,
    AppBar,
    AvatarList,
    Button,
    CardList,
    ChipList,
    HorizontalImageList,
    Icon,
    IconToggle,
    ImageList,
    SimpleList,
    TabNavigator,
  },
};
