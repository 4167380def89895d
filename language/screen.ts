import { statusBarStyles } from '../runtime/constants';
import type { NodeLayout, ScreenDefinition } from '../runtime/types';
import { APP_BAR_HEIGHT, type AppBar, appBar as appBarOf } from './app-bar';
import {
  defineScreen,
  type ObjectSource,
  type ScreenIdentity,
  type ScreenSource,
  type Steps,
} from './define';
import { GREY } from './greys';
import { wrapper } from './objects';
import { heightOfTabBar, type TabBar, tabBar } from './tab-bar';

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
  /** What scrolls, from top to bottom. It begins below the app bar and ends above the tabs. */
  body: ObjectSource[];
  appBar?: AppBar;
  tabs?: TabBar;
  /** What else stays in its place above the body. */
  fixed?: ObjectSource[];
  /** Runs whenever the screen comes on top. */
  onVisit?: Steps;
  /** Further paddings around the body. */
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
  { frame = 'page', body, appBar, tabs, fixed = [], onVisit, layout }: ScreenContent,
): ScreenDefinition {
  const pinned = [...(appBar ? [appBarOf(appBar)] : []), ...fixed, ...(tabs ? tabBar(tabs) : [])];
  return defineScreen({
    screen: identity,
    ...FRAMES[frame],
    body: wrapper(body, {
      flex: 1,
      ...(appBar && { paddingTop: APP_BAR_HEIGHT }),
      ...(tabs && { paddingBottom: heightOfTabBar(tabs) }),
      ...layout,
    }),
    ...(pinned.length > 0 && { fixed: wrapper(pinned, { flex: 1 }) }),
    ...(onVisit && { onVisit }),
  });
}
