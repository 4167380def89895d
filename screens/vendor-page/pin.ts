/*
 * Draws the pin animation in three layers: a head that dips and rises, a ring that spreads and
 * fades, and a still patch of ground. The tip lies 560 below the head's origin, so at frame 12 it
 * reaches 880 + 560 = 1440, the centre of ring and ground, just as the ring is at its strongest.
 * Frame 25 repeats the head's first position, so a loop shows no jump.
 */
import { animation, ellipse, fill, from, group, path, stroke } from '../../language/draw';

/**
 * Same shade as the "GO NOW" button below the pin.
 */
const RED = '#dd1b4c';

/** Marks the spot of a vendor: a pin that taps on the ground. */
export const pin = () =>
  animation({
    name: 'PIN',
    version: '5.5.7',
    size: 1920,
    framesPerSecond: 30,
    frames: 26,
    layers: [
      {
        name: 'Head',
        shapes: [
          group([
            path([
              { at: [0, 560], after: [-60, -190] },
              { at: [-380, -140], before: [0, 250], after: [0, -210] },
              { at: [0, -520], before: [-210, 0], after: [210, 0] },
              { at: [380, -140], before: [0, -210], after: [0, 250] },
              { at: [0, 560], before: [60, -190] },
            ]),
            ellipse(300),
            // Counting edges, the circle inside the head is a hole.
            { ...fill(RED), r: 2 },
          ]),
        ],
        position: [
          { frame: 0, value: [960, 860] },
          { frame: 12, value: [960, 880] },
          { frame: 25, value: [960, 860] },
        ],
      },
      {
        name: 'Ring',
        shapes: [group([ellipse(640, 250), stroke(RED, from(20, 0, 50, 12))])],
        position: [960, 1440],
        scale: from([43, 36], 0, [157, 192], 25),
        opacity: [
          { frame: 0, value: 0 },
          { frame: 12, value: 30 },
          { frame: 25, value: 0 },
        ],
      },
      {
        name: 'Ground',
        shapes: [group([ellipse(420, 150), fill(RED, 80)])],
        position: [960, 1440],
      },
    ],
  });
