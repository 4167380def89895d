import { type ComponentExamples, Stored, slowAction } from '../../gallery/examples';
import { TwoStateButton, type TwoStateButtonProps } from './TwoStateButton';

const text = { fontFamily: 'Poppins', fontSize: 12, fontWeight: 500 } as const;
const follow: TwoStateButtonProps = {
  isToggle: true,
  activeText: 'Following',
  activeButtonColor: '#212121',
  activePadding: 2,
  activeRounded: 18,
  activeActions: slowAction,
  inactiveText: 'Follow',
  inactiveButtonColor: '#dd1b4c',
  inactivePadding: 2,
  inactiveRounded: 18,
  inactiveActions: slowAction,
  styles: { activeText: text, inactiveText: text },
};

const stored = (initial: boolean, props: TwoStateButtonProps) => (
  <Stored initial={initial}>{(input) => <TwoStateButton {...props} input={input} />}</Stored>
);

export const twoStateButtonExamples: ComponentExamples = {
  component: 'TwoStateButton',
  states: {
    inactive: stored(false, follow),
    active: stored(true, follow),
    'outlined and text, with icons': stored(false, {
      ...follow,
      activeVariant: 'text',
      activeIcon: 'notifications-active',
      inactiveVariant: 'outlined',
      inactiveIcon: 'notifications-none',
      inactiveShadow: false,
      activeShadow: false,
    }),
    'with its own defaults': stored(false, { isToggle: true }),
  },
};
