import { countdownExamples } from '../marketplace/Countdown/Countdown.examples';
import { imageZoomExamples } from '../marketplace/ImageZoom/ImageZoom.examples';
import { lottieExamples } from '../marketplace/Lottie/Lottie.examples';
import { mapExamples } from '../marketplace/Map/MarkerMap.examples';
import { multiselectDropdownExamples } from '../marketplace/MultiselectDropdown/MultiselectDropdown.examples';
import { starRatingExamples } from '../marketplace/StarRating/StarRating.examples';
import { twoStateButtonExamples } from '../marketplace/TwoStateButton/TwoStateButton.examples';
import { actionButtonExamples } from '../material-components/ActionButton/ActionButton.examples';
import { appBarExamples } from '../material-components/AppBar/AppBar.examples';
import { avatarListExamples } from '../material-components/AvatarList/AvatarList.examples';
import { buttonExamples } from '../material-components/Button/Button.examples';
import { cardListExamples } from '../material-components/CardList/CardList.examples';
import { chipListExamples } from '../material-components/ChipList/ChipList.examples';
import { horizontalImageListExamples } from '../material-components/HorizontalImageList/HorizontalImageList.examples';
import { iconExamples } from '../material-components/Icon/Icon.examples';
import { iconToggleExamples } from '../material-components/IconToggle/IconToggle.examples';
import { imageListExamples } from '../material-components/ImageList/ImageList.examples';
import { simpleListExamples } from '../material-components/SimpleList/SimpleList.examples';
import { tabNavigatorExamples } from '../material-components/TabNavigator/TabNavigator.examples';
import type { ComponentExamples } from './examples';

/**
 * Every library component in its states. A component's examples lie beside it, in
 * `<Component>/<Component>.examples.tsx`; a new component joins the page by a line here.
 */
export const gallery: ComponentExamples[] = [
  appBarExamples,
  buttonExamples,
  actionButtonExamples,
  iconExamples,
  iconToggleExamples,
  tabNavigatorExamples,
  simpleListExamples,
  cardListExamples,
  imageListExamples,
  horizontalImageListExamples,
  avatarListExamples,
  chipListExamples,
  countdownExamples,
  imageZoomExamples,
  lottieExamples,
  mapExamples,
  multiselectDropdownExamples,
  starRatingExamples,
  twoStateButtonExamples,
];
