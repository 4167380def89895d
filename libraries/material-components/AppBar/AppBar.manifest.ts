import type { LibraryComponentManifest } from '../../../runtime/types';
import {
  actions,
  booleans,
  child,
  colors,
  headingFont,
  icons,
  images,
  numbers,
  styledText,
  texts,
} from '../../declare';
import { toggle } from '../IconToggle/IconToggle.manifest';

const barIcon = (name: string, displayName: string) =>
  child(name, displayName, [
    ...texts('iconType', 'label'),
    ...icons('icon'),
    ...booleans('enabled'),
    ...actions('action'),
    ...toggle(),
  ]);

export const appBar: LibraryComponentManifest = {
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
      // Without a colour of its own, the title has that of the bar's icons.
      styledText('text', { ...headingFont, fontWeight: '500', color: '' }),
    ]),
    barIcon('rightIcon1', 'Right Icon 1'),
    barIcon('rightIcon2', 'Right Icon 2'),
  ],
};
