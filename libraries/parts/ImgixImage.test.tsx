// @vitest-environment happy-dom
import { act } from 'react';
import type { ImageProps, LayoutChangeEvent } from 'react-native';
import { expect, it, vi } from 'vitest';
import { setImageCDNDomain } from '../../platform/image-cdn';
import { draw } from '../draw-in-test';
import { ImgixImage } from './ImgixImage';

/**
 * The props of the latest drawing, through which the test reports a layout and reads the source.
 */
let picture: Pick<ImageProps, 'source' | 'onLayout'> = {};
// Vitest lifts this call above the imports; that works because `picture` is not touched until the
// component draws.
vi.mock('../../platform/Picture', () => ({
  Picture: (props: ImageProps) => {
    picture = props;
    return null;
  },
}));

it('asks for a picture once, in the size of its first box', async () => {
  setImageCDNDomain('pictures.example');
  const layOut = (width: number) =>
    act(async () => {
      const layout = { x: 0, y: 0, width, height: 50 };
      picture.onLayout?.({ nativeEvent: { layout } } as LayoutChangeEvent);
    });
  await draw(<ImgixImage source="https://pictures.example/taco.png" />);
  // Before the first layout there is no size to ask for.
  expect(picture.source).toBeNull();
  await layOut(100);
  const first = picture.source;
  expect(first).toContain('w=100');
  // The first layout stays in state, so the wider box leaves the address unchanged.
  await layOut(300);
  expect(picture.source).toBe(first);
});
