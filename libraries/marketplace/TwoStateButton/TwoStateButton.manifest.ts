import type { LibraryComponentManifest } from '../../../runtime/types';
import { actions, booleans, colors, icons, numbers, styledText, texts } from '../../declare';

const variantFont = { fontFamily: '@body', fontWeight: '500', fontSize: 16 };

const buttonState = (state: 'active' | 'inactive') => [
  ...texts(`${state}Variant`),
  styledText(`${state}Text`, variantFont),
  ...colors(`${state}ButtonColor`, `${state}TextColor`),
  ...icons(`${state}Icon`),
  ...numbers(`${state}Padding`, `${state}Rounded`),
  ...booleans(`${state}Shadow`),
  ...actions(`${state}Actions`),
];

export const twoStateButton: LibraryComponentManifest = {
  displayName: 'Two-State Button',
  props: [
    { name: 'input', type: 'boolean', role: 'autosaveInput' },
    ...booleans('isToggle', 'state'),
    ...buttonState('active'),
    ...buttonState('inactive'),
    ...actions('clickAction'),
  ],
};
