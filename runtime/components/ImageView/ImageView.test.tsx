// @vitest-environment happy-dom
import { act } from 'react';
import { Animated, type ImageProps, type LayoutChangeEvent } from 'react-native';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { beforeEach, expect, it, vi } from 'vitest';
import { draw } from '../../../libraries/draw-in-test';
import { setImageCDNDomain } from '../../../platform/image-cdn';
import { bind, input } from '../../bindings/fixtures/market';
import { ServicesProvider } from '../../context/services';
import { initializeStore } from '../../store';
import { changeValue } from '../../store/form-inputs';
import type { AppObject, Attributes, BaseProps, LayoutNode } from '../../types';
import { ImageView } from './ImageView';

/** What the toolkit was last asked to draw: pictures never load here. */
let picture: Omit<ImageProps, 'source'> & { source?: unknown };
// Stands in for the real picture and keeps the props of the latest drawing, so that tests can read
// the source and call onLayout and onLoad themselves.
vi.mock('../../../platform/Picture', () => ({
  Picture: (props: typeof picture) => {
    picture = props;
    return null;
  },
}));

beforeEach(() => setImageCDNDomain('cdn.example'));

/**
 * Shared by all tests and by each drawing: addresses recorded as loaded outlive a single mount,
 * which the last test depends on.
 */
const store = initializeStore();
const opening = { id: '1', params: {} };
const app = { id: 'app', datasources: {} } as unknown as AppObject;

/**
 * The metadata has no width or height, so ImageBlurhash takes 1 for both and draws a square
 * preview.
 */
const truck = {
  imageType: 'uploaded',
  filename1x: { url: 'truck.png', metadata: { blurHash: '00PSYt' } },
};

async function drawImage(attributes: Attributes) {
  const object: LayoutNode = { id: 'image', type: 'image', attributes };
  const { page } = await draw(
    <Provider store={store as unknown as Store}>
      <ServicesProvider
        value={{
          // Without this flag ImageView passes no preview, and there would be no opacity to look
          // at.
          getFlags: () => ({ hasImageBlurhash: true }),
          getParams: () => ({}),
          getOpening: () => opening,
          getAssetURL: (name) => `https://cdn.example/${name}`,
        }}
      >
        <ImageView {...({ object, app } as BaseProps)} />
      </ServicesProvider>
    </Provider>,
  );
  return {
    // Plays the toolkit's part in reporting a size; act lets the state change and the new drawing
    // finish before the test goes on.
    layOut: (width: number, height: number) =>
      act(async () =>
        picture.onLayout?.({ nativeEvent: { layout: { width, height } } } as LayoutChangeEvent),
      ),
    load: () => act(async () => picture.onLoad?.({} as never)),
    // Reads the inline style of the first element with an opacity, which is the overlay around the
    // preview.
    previewOpacity: () => page.querySelector<HTMLElement>('[style*="opacity"]')?.style.opacity,
  };
}

it('asks for the picture in the size that it is first drawn at, and for no other', async () => {
  const { layOut } = await drawImage(truck);
  // No size has been reported yet, so nothing is requested.
  expect(picture.source).toBeNull();
  await layOut(96, 40);
  const { source } = picture;
  // Of 96 by 40 the width is the longer side, so only w is asked for.
  expect(source).toMatchObject({ uri: expect.stringContaining('truck.png?w=96&dpr=2') });
  // LoadingPicture keeps the first size, so growing to 300 must not change the address and load
  // the picture again.
  await layOut(300, 40);
  expect(picture.source).toEqual(source);
});

it('shows a placeholder until there is a photo, and then the preview of the photo', async () => {
  const { layOut, load, previewOpacity } = await drawImage({
    imageType: 'dynamic',
    imageBinding: {
      type: 'imageBinding',
      imageType: 'dynamic',
      binding: bind('photo', input('photo')),
      options: { placeholderImageEnabled: true, placeholderImage: 'plate.jpg' },
    },
  });
  await layOut(96, 40);
  expect(picture.source).toMatchObject({ uri: expect.stringContaining('/plate.jpg?') });
  await load();
  await act(async () => {
    // The photo arrives after its placeholder has loaded. It is stored with http, and getSource
    // turns that into https.
    store.dispatch(changeValue(opening, 'photo', 'http://cdn.example/taco.png'));
  });
  expect(picture.source).toMatchObject({
    uri: expect.stringContaining('https://cdn.example/taco.png?'),
  });
  // Loading the placeholder set off a fade; the new address has to bring the overlay back to full
  // opacity.
  expect(previewOpacity()).toBe('1');
});

it('fades the preview of a picture when it comes for the first time, and spares it later', async () => {
  const fade = vi.spyOn(Animated, 'timing');
  // Each round mounts the picture anew, with fresh component state but the same store.
  for (const _ of ['first', 'second']) {
    const { layOut, load, previewOpacity } = await drawImage(truck);
    await layOut(96, 40);
    expect(previewOpacity()).toBe('1');
    await load();
    expect(previewOpacity()).toBe('0');
    // Still one call after the second round: the finished fade recorded the address, so the second
    // load sets the opacity to 0 directly.
    expect(fade).toHaveBeenCalledTimes(1);
  }
});
