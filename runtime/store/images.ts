import type { ImagesState, PlainAction, RootState } from '../types';

const IMAGE_LOADED = '@@tag/images/IMAGE_LOADED';

const initialState: ImagesState = { imagesLoaded: new Set() };

/** Notes that a picture has been shown, so that its blurred preview is not needed again. */
export const addImageLoaded = (url: string) => ({ type: IMAGE_LOADED, payload: { url } });

export const isImageLoaded = (state: RootState, url: string): boolean =>
  state.images?.imagesLoaded.has(url) ?? false;

export function images(state: ImagesState = initialState, action: PlainAction): ImagesState {
  if (action.type !== IMAGE_LOADED) return state;
  const { url } = (action as unknown as ReturnType<typeof addImageLoaded>).payload;
  if (typeof url !== 'string') return state;
  // The set lives as long as the process and only grows: copying it each time would gain nothing.
  state.imagesLoaded.add(url);
  return { imagesLoaded: state.imagesLoaded };
}
