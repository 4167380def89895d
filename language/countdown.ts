import type { Binding, Source } from '../runtime/types';
import type { ObjectSource, Steps } from './define';
import { component } from './objects';

interface Countdown {
  /** Seconds. */
  until: Source;
  /** 0 counts seconds only, 3 counts from days to seconds. */
  format?: 0 | 3;
  visibility: Binding;
}

/** A clock that nobody sees: it runs the steps once, when its time is over. */
export const invisibleCountdown = (
  { until, format = 0, visibility }: Countdown,
  finishAction: Steps,
): ObjectSource =>
  component('countdown', 'Countdown', {
    visibility,
    until,
    format,
    timer: {
      size: 1,
      fontColor: '#21212100',
      borderColor: '#21212100',
      borderWidth: 0,
      backgroundColor: '#22194d00',
      fontWeight: 'normal',
    },
    labels: { enabled: false },
    actions: { finishAction },
  });
