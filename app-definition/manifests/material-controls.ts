/*
 * Declares what six interface controls accept: their own props and, for the app bar and the tab
 * navigator, named child components with props of their own. The plural helpers return arrays that
 * are spread into place, while `child` and `styledText` each give a single declaration. The
 * finished manifests are gathered in one object at the end, which the manifest index merges with
 * the lists.
 */
import type { LibraryComponentManifest } from '../../runtime/types';
import {
  actions,
  bodyFont,
  booleans,
  child,
  colors,
  headingFont,
  icons,
  images,
  numbers,
  styledText,
  texts,
} from './declare';
import { toggle } from './list-parts';

/**
 * Both right-hand icons come from here, so they accept the same props. The left icon is declared
 * separately because it has neither `iconType` nor the toggle props.
 */
const barIcon = (name: string, displayName: string) =>
  child(name, displayName, [
    ...texts('iconType', 'label'),
    ...icons('icon'),
    ...booleans('enabled'),
    ...actions('action'),
    ...toggle(),
  ]);

/**
 * In the title, the weight and colour follow the spread of `headingFont`, so they win over any
 * values it holds for them.
 */
const appBar: LibraryComponentManifest = {
  displayName: 'App Bar',
  props: [
    ...texts('barType', 'positioning'),
    ...images('backgroundImage'),
    ...colors('backgroundColor', 'translucentColor', 'color', 'borderColor'),
    ...booleans('shadow', 'bottomBorder', 'v2'),
    ...numbers('borderWidth'),
  ],
  childComponents: [
    child('leftIcon', 'Left Icon', [
      ...icons('icon'),
      ...texts('label'),
      ...booleans('enabled'),
      ...actions('action'),
    ]),
    child('title', 'Title', [
      ...texts('titleType', 'align'),
      ...images('logoImage'),
      ...numbers('logoSize'),
      styledText('text', { ...headingFont, fontWeight: '500', color: '#fff' }),
    ]),
    barIcon('rightIcon1', 'Right Icon 1'),
    barIcon('rightIcon2', 'Right Icon 2'),
  ],
};

const button: LibraryComponentManifest = {
  displayName: 'Button',
  resizeY: true,
  props: [
    ...texts('type'),
    styledText('text', { ...bodyFont, fontWeight: '600' }),
    ...icons('icon'),
    ...numbers('sizing', 'borderRadius'),
    ...colors('primaryColor', 'contrastColor'),
    ...booleans('shadow', 'upperCase'),
    ...actions('action'),
  ],
};

const actionButton: LibraryComponentManifest = {
  displayName: 'Action Button',
  props: [
    styledText('text', { ...bodyFont, fontWeight: '600' }),
    ...icons('icon'),
    ...colors('color', 'backgroundColor'),
    ...texts('buttonType', 'resizeMethod'),
    ...actions('action'),
  ],
};

const icon: LibraryComponentManifest = {
  displayName: 'Icon',
  resizeY: false,
  props: [
    ...icons('iconName'),
    ...texts('label'),
    ...colors('iconColor'),
    ...numbers('iconSize'),
    ...actions('onPress'),
  ],
};

const iconToggle: LibraryComponentManifest = {
  displayName: 'Icon Toggle',
  props: [...toggle(), ...numbers('toggleSize')],
};

/**
 * Tab names count from zero and their labels from one: `tab0` is shown as "Tab 1" and `tab4` as
 * "Tab 5".
 */
const tabNavigator: LibraryComponentManifest = {
  displayName: 'Bottom Navigation',
  props: [...texts('activeTab'), ...colors('activeColor', 'inactiveColor', 'backgroundColor')],
  childComponents: [0, 1, 2, 3, 4].map((tab) =>
    child(`tab${tab}`, `Tab ${tab + 1}`, [
      ...icons('icon'),
      ...texts('label'),
      ...booleans('enabled'),
      ...actions('action'),
    ]),
  ),
};

/**
 * The keys are the component names. They share one object with those of `materialLists`, which is
 * spread later, so a name used in both would take the list's manifest.
 */
export const materialControls = {
  AppBar: appBar,
  Button: button,
  ActionButton: actionButton,
  Icon: icon,
  IconToggle: iconToggle,
  TabNavigator: tabNavigator,
};
