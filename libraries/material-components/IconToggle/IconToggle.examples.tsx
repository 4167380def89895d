/*
 * Shows `IconToggle` in the gallery, mostly inside `Stored`, which hands it an input to read and
 * write.
 */
import { type ComponentExamples, Stored } from '../../gallery/examples';
import { IconToggle, type IconToggleProps } from './IconToggle';

/**
 * `inactiveColor` is left out, so the off state takes the default grey.
 */
const heart: IconToggleProps = {
  activeIcon: 'favorite',
  inactiveIcon: 'favorite-border',
  activeColor: '#dd1b4c',
};

/**
 * Without an input, `toggle` returns early and a tap changes nothing.
 */
export const iconToggleExamples: ComponentExamples = {
  component: 'IconToggle',
  states: {
    off: <Stored initial={false}>{(input) => <IconToggle {...heart} input={input} />}</Stored>,
    on: <Stored initial={true}>{(input) => <IconToggle {...heart} input={input} />}</Stored>,
    'with refused writes': (
      <Stored initial={false} refusesWrites>
        {(input) => <IconToggle {...heart} input={input} />}
      </Stored>
    ),
    'without an input': <IconToggle />,
    large: (
      <Stored initial={false}>
        {(input) => <IconToggle {...heart} input={input} toggleSize={48} />}
      </Stored>
    ),
  },
};
