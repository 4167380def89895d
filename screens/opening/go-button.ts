/*
 * Draws the GO button as an animation of 48 frames. Layers are listed front to back: letters,
 * turning ring, disc, then three ripples that show once they outgrow the disc.
 */
import { animation, ellipse, fill, from, group, part, path, stroke } from '../../language/draw';

const RED = '#dd1b4c';
const WHITE = '#ffffff';
const DISC = 600;
/**
 * Sets both the length and the strength of the pieces, so more of them make a smoother fade over
 * the same arc.
 */
const TAIL = 14;

/** A piece of the ring's tail: the further back, the fainter. */
const tailPiece = (index: number) => {
  // With 14 pieces each is about 5.71 long: the first runs from 0 to 5.71 at strength 7.14, the
  // last from 74.29 to 80 at 100.
  const length = 80 / TAIL;
  return group([
    ellipse(DISC - 56),
    part(index * length, (index + 1) * length),
    // Square ends, so that the pieces don't overlap.
    { ...stroke(WHITE, 16, (100 * (index + 1)) / TAIL), lc: 1 },
  ]);
};

/**
 * Grows and fades over 32 frames. The starts 0, 8 and 16 end at 32, 40 and 48, so the last just
 * fits; a later start would need more frames.
 */
const ripple = (start: number) => ({
  name: 'Ripple',
  shapes: [group([ellipse(DISC), fill(RED, 45)])],
  scale: from([90, 90], start, [168, 168], start + 32),
  opacity: from(90, start, 0, start + 32),
});

/** G and O as lines, so that no phone needs their font. */
const letters = [
  group(
    [
      path(
        [
          { at: [62, -58], before: [0, 0], after: [-16, -20] },
          { at: [0, -86], before: [26, 0], after: [-48, 0] },
          { at: [-84, 0], before: [0, -48], after: [0, 48] },
          { at: [0, 86], before: [-48, 0], after: [40, 0] },
          { at: [72, 14], before: [0, 40] },
          { at: [10, 14] },
        ],
        false,
      ),
      stroke(WHITE, 40),
    ],
    { position: [-112, 0] },
  ),
  group([ellipse(172), stroke(WHITE, 40)], { position: [116, 0] }),
];

export const goButton = () =>
  animation({
    name: 'GO',
    version: '5.5.9',
    size: 1024,
    framesPerSecond: 25,
    frames: 48,
    layers: [
      { name: 'Letters', shapes: letters },
      { name: 'Ring', shapes: Array.from({ length: TAIL }, (_, i) => tailPiece(i)), turns: true },
      { name: 'Disc', shapes: [group([ellipse(DISC), fill(RED)])] },
      ripple(0),
      ripple(8),
      ripple(16),
    ],
  });
