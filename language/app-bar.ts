import { back, call, go, run } from './actions';
import type { ObjectSource, ScreenIdentity, Steps } from './define';
import { component, MATERIAL } from './objects';
import type { Chain } from './sources';

/** With the room that the bar leaves for the phone's own status bar. */
export const APP_BAR_HEIGHT = 76;

export interface BarIcon {
  icon: string;
  action: Steps;
}

export interface AppBar {
  title?: string;
  left?: BarIcon;
  right1?: BarIcon;
  right2?: BarIcon;
}

const enabled = (icon?: BarIcon) => (icon ? { ...icon, enabled: true } : { enabled: false });

/** The coloured bar at the top of a page, which `screen` puts there: `appBar: { title: 'Settings' }`. */
export const appBar = ({
  title = '',
  left = { icon: 'keyboard-arrow-left', action: run(back()) },
  right1,
  right2,
}: AppBar = {}): ObjectSource =>
  component(MATERIAL, 'AppBar', {
    barType: 'solid',
    backgroundColor: '@primary',
    color: '@contrast:backgroundColor',
    shadow: true,
    bottomBorder: false,
    v2: true,
    title: { titleType: 'text', text: title, align: 'center' },
    leftIcon: enabled(left),
    rightIcon1: { iconType: 'icon', ...enabled(right1) },
    rightIcon2: { iconType: 'icon', ...enabled(right2) },
    layout: { marginTop: 20 },
  });

/** Opens a screen anew where others would go back. */
export const arrowTo = (screen: ScreenIdentity): BarIcon => ({
  icon: 'keyboard-arrow-left',
  action: run(go(screen)),
});

export const arrowBack = (): BarIcon => ({ icon: 'arrow-back-ios', action: run(back()) });

export const phoneIcon = (phoneNumber: Chain, icon = 'local-phone'): BarIcon => ({
  icon,
  action: run(call(phoneNumber)),
});
