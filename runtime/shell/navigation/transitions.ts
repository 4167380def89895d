import { type Transition, transitions } from '../../constants';

interface TransitionConfig {
  /** The axis along which the screens move. */
  transformType: 'translateX' | 'translateY';
  /** 1: the new screen comes from the right or from below; 0: it does not move. */
  transformDirection: 1 | -1 | 0;
  /** How far the screen below moves, as a part of the new one's way. */
  underViewMultiple: number;
  /** The screen below darkens. */
  dimUnderView?: boolean;
  /** Points between the two screens. */
  gap: number;
}

const { PUSH, MODAL, NONE, SLIDE_LEFT, SLIDE_RIGHT, SLIDE_UP, SLIDE_DOWN } = transitions;
const { FLOAT_LEFT, FLOAT_RIGHT, FLOAT_UP, FLOAT_DOWN } = transitions;

const horizontal = { transformType: 'translateX' } as const;
const vertical = { transformType: 'translateY' } as const;
const slide = { underViewMultiple: 1, gap: 2 };
const float = { underViewMultiple: 0, dimUnderView: true, gap: 0 };

const TRANSITION_CONFIG: Record<Transition, TransitionConfig> = {
  [PUSH]: { ...horizontal, ...float, transformDirection: 1, underViewMultiple: 0.1 },
  [MODAL]: { ...vertical, ...float, transformDirection: 1 },
  [NONE]: { ...horizontal, ...float, transformDirection: 0 },
  [SLIDE_LEFT]: { ...horizontal, ...slide, transformDirection: 1 },
  [SLIDE_RIGHT]: { ...horizontal, ...slide, transformDirection: -1 },
  [SLIDE_UP]: { ...vertical, ...slide, transformDirection: 1 },
  [SLIDE_DOWN]: { ...vertical, ...slide, transformDirection: -1 },
  [FLOAT_LEFT]: { ...horizontal, ...float, transformDirection: 1 },
  [FLOAT_RIGHT]: { ...horizontal, ...float, transformDirection: -1 },
  [FLOAT_UP]: { ...vertical, ...float, transformDirection: 1 },
  [FLOAT_DOWN]: { ...vertical, ...float, transformDirection: -1 },
};

/** On Android a new screen rises by this much while it fades in. */
const ANDROID_RISE = 100;

export interface ScreenMove {
  axis: TransitionConfig['transformType'];
  /** Where the new screen starts, in points from its place. */
  topFrom: number;
  /** Where the screen below ends. */
  lowerTo: number;
  fadesIn: boolean;
  dimsLower: boolean;
}

/** How the two upper screens move as the top one comes in; going back is the reverse. */
export function getScreenMove(
  transition: Transition | null | undefined,
  window: { width: number; height: number },
  isAndroidStyle: boolean,
): ScreenMove {
  const member = transition && Object.hasOwn(TRANSITION_CONFIG, transition) ? transition : NONE;
  const { transformType, transformDirection, underViewMultiple, dimUnderView, gap } =
    TRANSITION_CONFIG[member];
  const rises = isAndroidStyle && (member === PUSH || member === MODAL);
  const extent = transformType === 'translateX' ? window.width : window.height;
  const distance = rises ? ANDROID_RISE : extent * transformDirection;
  const signedGap = gap * transformDirection;
  return {
    axis: rises ? 'translateY' : transformType,
    topFrom: distance + signedGap,
    lowerTo: 0 - underViewMultiple * distance - signedGap,
    fadesIn: rises,
    dimsLower: Boolean(dimUnderView),
  };
}
