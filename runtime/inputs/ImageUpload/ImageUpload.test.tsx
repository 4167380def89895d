// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { chooseFromLibrary, type ImagePick, takePhoto } from '../../../platform/image-picker';
import { DEBOUNCE_TIME } from '../../constants';
import { openApp, openingOf, screen } from '../../shell/fixtures/open-app';
import { getRawValue, setValues } from '../../store/form-inputs';
import type { LayoutNode } from '../../types';
import { pass } from '../fixtures/type-into';
import { determineImagePickerHeight } from './image-height';

// Both pickers are bare mocks that yield no pick of their own. A test has to queue the result
// before the tap that asks for it.
vi.mock('../../../platform/image-picker', () => ({
  chooseFromLibrary: vi.fn(),
  takePhoto: vi.fn(),
}));

/**
 * Settles one held request with a status, and the address that the service gives the picture.
 */
type Answer = (status: number, url?: string) => Promise<void>;
/** Lets the uploads end, oldest first. */
let answers: Answer[] = [];

beforeEach(() => {
  vi.useFakeTimers();
  // A failed upload is logged with console.error before the user is told, so the log is silenced
  // here.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  answers = [];
  // No request ends by itself: its settling function waits in `answers`, in the order the requests
  // began. So `answers[0]` is the oldest one, and the length of the list counts the requests made.
  // Settling runs inside `act`, so that React has redrawn before a test looks.
  vi.stubGlobal(
    'fetch',
    () =>
      new Promise((resolve) => {
        answers.push((status, url) =>
          act(async () => resolve(new Response(JSON.stringify({ url }), { status }))),
        );
      }),
  );
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

const upload: LayoutNode = {
  id: 'photo',
  type: 'imageUpload',
  attributes: { imageUploadType: 'fullWidth' },
};

/**
 * Opens a screen with the given input and puts `old.jpg` under the key `photo`, so that a pick has
 * a picture to replace.
 */
async function openUpload(object = upload) {
  const { store, page } = await openApp([screen('home', object)]);
  const tap = (words: string) =>
    act(async () => {
      // Searches the whole document, not just the page, since the questions and alerts are tapped
      // through the same helper.
      const buttons = [...document.querySelectorAll<HTMLElement>('[role="button"]')];
      const button = buttons.find(
        (candidate) =>
          candidate.textContent === words || candidate.getAttribute('aria-label') === words,
      );
      if (!button) throw new Error(`There is nothing to tap that says "${words}"`);
      button.click();
    });
  await act(
    async () => void store.dispatch(setValues(openingOf('home'), { photo: { url: 'old.jpg' } })),
  );
  return {
    tap,
    stored: () => getRawValue(store.getState(), openingOf('home'), 'photo'),
    alerted: () => document.querySelector('[role="alertdialog"]')?.textContent,
    isBusy: () => page.querySelector('[aria-busy="true"]') !== null,
    // The first tap depends on the caption, which changes once there is a picture.
    pick: async (pick: ImagePick) => {
      vi.mocked(chooseFromLibrary).mockResolvedValueOnce(pick);
      await tap(page.textContent?.includes('Choose Photo') ? 'Choose Photo' : 'Change Photo');
      await tap('Choose From Library');
    },
  };
}

const photo = (fileName: string): ImagePick => ({
  image: { uri: `blob:${fileName}`, fileName, base64: 'AA==' },
});

it('shows a picked picture at once, and keeps what the service makes of it', async () => {
  const { stored, pick, isBusy, alerted, tap } = await openUpload();
  // A pick with neither image nor error code changes nothing and says nothing.
  await pick({});
  await pick({ errorCode: 'other', errorMessage: 'The camera is busy.' });
  expect(alerted()).toContain('The camera is busy.');
  await tap('OK');
  expect(stored()).toEqual({ url: 'old.jpg' });
  await pick(photo('new.jpg'));
  // The preview has taken the place of `old.jpg` while the request is still open.
  expect(stored()).toEqual({ _pending: true, preview: 'blob:new.jpg' });
  expect(isBusy()).toBe(true);
  await answers[0](200, 'new.jpg');
  expect(stored()).toEqual({ url: 'new.jpg' });
  expect(isBusy()).toBe(false);
});

it('says where to allow a camera that the system no longer asks about', async () => {
  const { alerted, tap } = await openUpload();
  // With `canAskAgain` true the refusal stays silent; with false the alert has to appear.
  const takeRefused = async (canAskAgain: boolean) => {
    vi.mocked(takePhoto).mockResolvedValueOnce({ errorCode: 'permission', canAskAgain });
    await tap('Change Photo');
    await tap('Take Photo');
  };
  await takeRefused(true);
  expect(alerted()).toBeUndefined();
  await takeRefused(false);
  expect(alerted()).toContain('Camera Access Denied');
  await tap('OK');
});

it('is empty after a failed upload', async () => {
  const { stored, pick, alerted, tap } = await openUpload();
  await pick(photo('new.jpg'));
  await answers[0](500);
  // The old picture does not come back: the pending value had replaced it, and the failure resets
  // the input.
  expect(stored()).toBeUndefined();
  expect(alerted()).toContain('There was an error uploading your image.');
  await tap('OK');
});

// Both outcomes of the late upload matter: a success must not overwrite `second.jpg`, and a
// failure must neither reset the input nor raise an alert.
it.each([200, 500])(
  'keeps the newest picture when an older one ends later, with %i',
  async (status) => {
    const { stored, pick, alerted } = await openUpload();
    await pick(photo('first.jpg'));
    await pick(photo('second.jpg'));
    await answers[1](200, 'second.jpg');
    await answers[0](status, 'first.jpg');
    expect(stored()).toEqual({ url: 'second.jpg' });
    expect(alerted()).toBeUndefined();
  },
);

// The first request is the upload itself. Submitting while it is open adds none, so the count
// stays at 1; once it is answered, submitting adds the second.
it('keeps its form from being sent without it', async () => {
  const { pick, tap } = await openUpload({
    id: 'form',
    type: 'form',
    attributes: {
      reference: 'new',
      fields: [{ fieldId: 'photo', type: 'image' }],
      collection: { datasourceId: 'db', tableId: 'users' },
    },
  });
  const submit = async () => {
    await tap('SAVE');
    // Well beyond the one DEBOUNCE_TIME that a submission waits for late typing.
    await pass(10 * DEBOUNCE_TIME);
  };
  await pick(photo('new.jpg'));
  await submit();
  expect(answers).toHaveLength(1);
  await answers[0](200, 'new.jpg');
  await submit();
  expect(answers).toHaveLength(2);
});

// Two thirds of the width, rounded: 306 gives 204 and 329 gives 219. 331 would give 221 and is
// held at 220, which also serves when the width is unknown.
it('has the shape of a photo, up to a greatest height', () => {
  const heights = [306, 329, 331, undefined].map((width) =>
    determineImagePickerHeight({ id: 'form', type: 'form', attributes: { width } }),
  );
  expect(heights).toEqual([204, 219, 220, 220]);
});
