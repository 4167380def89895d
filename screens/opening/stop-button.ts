/*
 * Draws the stop button with its layers listed front to back: a white square of 26, a red disc of
 * 76 and a white rim of 92.
 */
import { animation, ellipse, fill, group, rectangle } from '../../language/draw';

export const stopButton = () =>
  animation({
    name: 'Stop',
    version: '5.7.4',
    size: 100,
    framesPerSecond: 25,
    frames: 49,
    layers: [
      { name: 'Square', shapes: [group([rectangle(26, 26, 3), fill('#ffffff')])] },
      { name: 'Disc', shapes: [group([ellipse(76), fill('#dd1b4c')])] },
      { name: 'Rim', shapes: [group([ellipse(92), fill('#ffffff')])], turns: true },
    ],
  });
