/*
 * Draws the countdown in three formats for the gallery, each state spreading the shared `look` and
 * then overriding parts of it. The spread is shallow: a state that passes `timer` or `labels`
 * replaces that whole object, so the outlined one has no background colour.
 */
import type { ComponentExamples } from '../../gallery/examples';
import { Countdown, type CountdownProps } from './Countdown';

const look: CountdownProps = {
  _height: 90,
  timer: {
    size: 24,
    backgroundColor: '#212121',
    borderColor: '#dd1b4c',
    borderWidth: 0,
    fontColor: '#ffffff',
    fontWeight: 'bold',
  },
  labels: {
    enabled: true,
    fontColor: '#757575',
    days: 'Days',
    hours: 'Hours',
    minutes: 'Minutes',
    seconds: 'Seconds',
  },
};

/**
 * 187,000 seconds start as 2 days, 3 hours, 56 minutes and 40 seconds, which fills all four units.
 */
export const countdownExamples: ComponentExamples = {
  component: 'Countdown',
  states: {
    'days to seconds': <Countdown {...look} until={187_000} format={3} />,
    'minutes and seconds, without labels': (
      <Countdown {...look} until={90} format={1} labels={{ enabled: false }} />
    ),
    'seconds, outlined': (
      <Countdown
        {...look}
        until={20}
        format={0}
        timer={{ size: 30, borderColor: '#dd1b4c', borderWidth: 2, fontColor: '#dd1b4c' }}
      />
    ),
  },
};
