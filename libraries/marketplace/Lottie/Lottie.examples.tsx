import type { ReactNode } from 'react';
import { View } from 'react-native';
import { type ComponentExamples, slowAction } from '../../gallery/examples';
import { Lottie } from './Lottie';

const still = (value: unknown) => ({ a: 0, k: value });

/** A disc that grows and fades within a second. */
const ripple = JSON.stringify({
  v: '5.7.4',
  nm: 'Ripple',
  fr: 30,
  ip: 0,
  op: 30,
  w: 100,
  h: 100,
  layers: [
    {
      ty: 4,
      ip: 0,
      op: 30,
      st: 0,
      ks: {
        o: {
          a: 1,
          k: [
            { t: 0, s: [90] },
            { t: 29, s: [20] },
          ].map(withEasing),
        },
        r: still(0),
        p: still([50, 50, 0]),
        a: still([0, 0, 0]),
        s: {
          a: 1,
          k: [
            { t: 0, s: [20, 20, 100] },
            { t: 29, s: [100, 100, 100] },
          ].map(withEasing),
        },
      },
      shapes: [
        {
          ty: 'gr',
          it: [
            { ty: 'el', p: still([0, 0]), s: still([96, 96]) },
            { ty: 'fl', c: still([0.87, 0.11, 0.3, 1]), o: still(100) },
            {
              ty: 'tr',
              p: still([0, 0]),
              a: still([0, 0]),
              s: still([100, 100]),
              r: still(0),
              o: still(100),
            },
          ],
        },
      ],
    },
  ],
});

function withEasing<Key extends object>(key: Key) {
  return { ...key, i: { x: [0.5], y: [1] }, o: { x: [0.5], y: [0] } };
}

const inBox = (animation: ReactNode) => (
  <View style={{ width: 120, height: 120 }}>{animation}</View>
);

export const lottieExamples: ComponentExamples = {
  component: 'Lottie',
  states: {
    repeating: inBox(<Lottie json={ripple} animation={{ loop: true }} />),
    'tappable, played once': inBox(
      <Lottie json={ripple} animation={{ clickAction: slowAction }} />,
    ),
    'not an animation': inBox(<Lottie json="{" animation={{ loop: true }} />),
  },
};
