/*
 * Declares the components that come from libraries other than the material one: a map, a
 * countdown, a rating, a two-state button, an animation, a zoomable image and a dropdown. Most
 * props come from the shared helpers. A prop is written out as an object where it needs more than
 * a name and a type, such as a role, a global flag or arguments for its action. The export groups
 * the manifests by library and then by component.
 */
import type { LibraryComponentManifest } from '../../runtime/types';
import {
  actions,
  booleans,
  child,
  colors,
  icons,
  images,
  lists,
  numbers,
  perRecordOf,
  styledText,
  texts,
} from './declare';

/**
 * `apiKey` is marked global: its value comes from `libraryGlobals` in the app root, under this
 * library and `Map`. Markers are declared twice, once as the single child `markers` and once per
 * record of `markerCollection` as `markers_list`.
 */
const map: LibraryComponentManifest = {
  displayName: 'Map',
  resizeY: true,
  props: [
    { name: 'apiKey', type: 'text', global: true },
    ...texts('markerType'),
    ...lists('markerCollection'),
  ],
  childComponents: [
    child('markers', 'Marker', [
      ...texts('markerAddress', 'markerSource'),
      ...images('markerImage'),
      ...actions('onPress'),
    ]),
    ...perRecordOf('markerCollection', [
      child('markers_list', 'Markers', [
        ...texts('markerName', 'markerAddress', 'markerSource'),
        ...images('listMarkerImage'),
        ...actions('onPress'),
      ]),
    ]),
    child('style', 'Style', [...texts('mapStyle', 'customStyle'), ...booleans('currentLocation')]),
  ],
};

/**
 * `fontColor` and `fontWeight` occur in both `timer` and `labels`, told apart by the child that
 * holds them.
 */
const countdown: LibraryComponentManifest = {
  displayName: 'Countdown',
  resizeY: false,
  props: numbers('until', 'format'),
  childComponents: [
    child('timer', 'Timer', [
      ...numbers('size', 'borderWidth'),
      ...colors('backgroundColor', 'borderColor', 'fontColor'),
      ...texts('fontWeight'),
    ]),
    child('actions', 'Actions', actions('clickAction', 'finishAction')),
    child('labels', 'Labels', [
      ...booleans('enabled'),
      ...colors('fontColor'),
      ...texts('seconds', 'minutes', 'hours', 'days', 'fontWeight'),
    ]),
  ],
};

/**
 * `ratingEditable` is separate from `rating` because it carries the `autosaveInput` role. The
 * action declares one number, the new rating, as its argument.
 */
const starRating: LibraryComponentManifest = {
  displayName: 'Rating',
  props: [
    ...booleans('editable'),
    ...numbers('rating', 'numberOfStars', 'starSize'),
    { name: 'ratingEditable', type: 'number', role: 'autosaveInput' },
    ...texts('iconType'),
    ...icons('setIcon', 'unsetIcon'),
    ...colors('activeColor', 'inactiveColor'),
    {
      name: 'action',
      type: 'action',
      arguments: [{ type: 'number', displayName: 'New Rating' }],
    },
  ],
};

const variantFont = { fontFamily: '@body', fontWeight: '500', fontSize: 16 };
/**
 * Prefixes each name with the state, so that both sets fit into one flat list of props: 'active'
 * gives `activeVariant`, `activeText` and `activeTextColor`. Both states start from the same
 * `variantFont`.
 */
const buttonState = (state: 'active' | 'inactive') => [
  ...texts(`${state}Variant`),
  styledText(`${state}Text`, variantFont),
  ...colors(`${state}ButtonColor`, `${state}TextColor`),
  ...icons(`${state}Icon`),
  ...numbers(`${state}Padding`, `${state}Rounded`),
  ...booleans(`${state}Shadow`),
  ...actions(`${state}Actions`),
];

const twoStateButton: LibraryComponentManifest = {
  displayName: 'Two-State Button',
  props: [
    { name: 'input', type: 'boolean', role: 'autosaveInput' },
    ...booleans('isToggle', 'state'),
    ...buttonState('active'),
    ...buttonState('inactive'),
    ...actions('clickAction'),
  ],
};

const lottie: LibraryComponentManifest = {
  displayName: 'Lottie',
  resizeY: true,
  props: texts('json'),
  childComponents: [
    child('animation', 'Animation', [
      ...booleans('loop', 'show'),
      ...actions('animationEndAction', 'clickAction'),
    ]),
  ],
};

const imageZoom: LibraryComponentManifest = {
  displayName: 'Zoomable Image',
  resizeY: true,
  props: [
    ...images('image'),
    ...texts('resizeMode'),
    ...colors('backgroundColor'),
    ...numbers('maxZoom'),
  ],
  childComponents: [
    child('longPress', 'Long Press', [...actions('action'), ...numbers('duration')]),
  ],
};

/**
 * `deselectedAction` is written out because it declares a text argument, which the `actions` call
 * for `selectedAction` does not specify.
 */
const multiselectDropdown: LibraryComponentManifest = {
  displayName: 'MultiSelect Dropdown',
  props: [
    ...lists('itemList'),
    ...perRecordOf('itemList', [
      ...texts('itemLabel'),
      ...actions('selectedAction'),
      {
        name: 'deselectedAction',
        type: 'action',
        arguments: [{ type: 'text', displayName: 'Selected Item' }],
      },
    ]),
  ],
  childComponents: [
    child(
      'stringOverrides',
      'Texts',
      texts('selectSomeItems', 'allItemsAreSelected', 'selectAll', 'search'),
    ),
  ],
};

/**
 * Outer keys name the library and inner keys the component; the map's pair must match the one used
 * in `libraryGlobals`.
 */
export const otherLibraries = {
  '@pelbrinapp/map-component': { Map: map },
  countdown: { Countdown: countdown },
  'star-rating': { StarRating: starRating },
  'two-state-button': { TwoStateButton: twoStateButton },
  lottie: { Lottie: lottie },
  zoomableimagelib: { ImageZoom: imageZoom },
  'multiselect-dropdown': { MultiselectDropdown: multiselectDropdown },
};
