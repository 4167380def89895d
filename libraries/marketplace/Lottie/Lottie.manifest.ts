import type { LibraryComponentManifest } from '../../../runtime/types';
import { actions, booleans, child, texts } from '../../declare';

export const lottie: LibraryComponentManifest = {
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
