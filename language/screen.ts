import { statusBarStyles } from '../runtime/constants';
import type { NodeLayout, ScreenDefinition } from '../runtime/types';
import {
  defineScreen,
  type ObjectSource,
  type ScreenIdentity,
  type ScreenSource,
  type Steps,
} from './define';
import { GREY } from './greys';
import { wrapper } from './objects';

/** What surrounds the content of a screen. */
const FRAMES = {
  page: { statusBarStyle: statusBarStyles.DARK_CONTENT, backgroundColor: '@background' },
  /** A card over the dimmed screen below. */
  card: { statusBarStyle: statusBarStyles.HIDDEN, backgroundColor: 'rgba(0, 0, 0, 0.52)' },
  black: { statusBarStyle: statusBarStyles.HIDDEN, backgroundColor: 'rgba(0, 0, 0, 1)' },
  grey: { statusBarStyle: statusBarStyles.DARK_CONTENT, backgroundColor: GREY },
  notice: { statusBarStyle: statusBarStyles.HIDDEN, backgroundColor: '@text' },
} satisfies Record<string, Partial<ScreenSource>>;

export interface ScreenContent {
  frame?: keyof typeof FRAMES;
  /** What scrolls, from top to bottom. */
  body: ObjectSource[];
  /** What stays in its place above the body: bars, tabs. */
  fixed?: ObjectSource[];
  /** Runs whenever the screen comes on top. */
  onVisit?: Steps;
  /** Paddings around the body, such as the room that a tab bar needs. */
  layout?: NodeLayout;
}

/**
 * A screen, written in the order in which people see it:
 *
 *     export const login = screen(SCREENS.login, { body: [label('LOG IN'), form({ ... })] });
 *
 * An app names all its screens in one table, by which they lead to each other.
 */
export function screen(
  identity: ScreenIdentity,
  { frame = 'page', body, fixed, onVisit, layout }: ScreenContent,
): ScreenDefinition {
  return defineScreen({
    screen: identity,
    ...FRAMES[frame],
    body: wrapper(body, { flex: 1, ...layout }),
    ...(fixed && { fixed: wrapper(fixed, { flex: 1 }) }),
    ...(onVisit && { onVisit }),
  });
}
