/*
 * Runs the upload actions and the form-input actions against a real store, with a fake service in
 * place of the network. A new store before each test keeps inputs apart, and the assertions read
 * what an input shows and what it would submit. The rule behind the upload tests is that an answer
 * counts only while its input still waits for that very upload.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { initializeStore } from '../store';
import {
  changeValue,
  getFinalValue,
  getValue,
  isCurrentUpload,
  resetValue,
  setDefaultValue,
} from '../store/form-inputs';
import type { RuntimeStore } from '../types';
import { fakeService, lateReply } from './fixtures/fake-service';
import { type Upload, uploadFile, uploadImage } from './uploads';

const DB = 'https://db.test';
const record = (url: string) => ({ url, filename: 'a.jpg', size: 3 });

const opening = { id: '1' };
const photo = { openingId: '1', objectId: 'photo' };

let store: RuntimeStore;
const shown = (inputId = 'photo') => getValue(store.getState(), opening, inputId);
const submitted = () => getFinalValue(store.getState(), opening, 'photo');

beforeEach(() => {
  store = initializeStore();
});

it('applies a default again only after a reset', () => {
  const { dispatch } = store;
  dispatch(setDefaultValue(opening, 'name', { text: 'A' }));
  dispatch(changeValue(opening, 'name', 'B'));
  // The same default comes again as a new but equal object, and what was typed must survive it.
  dispatch(setDefaultValue(opening, 'name', { text: 'A' }));
  expect(shown('name')).toBe('B');
  dispatch(resetValue(opening, 'name'));
  dispatch(setDefaultValue(opening, 'name', { text: 'A' }));
  expect(shown('name')).toEqual({ text: 'A' });
});

describe('an upload', () => {
  it('shows the local picture and submits nothing until the service has it', async () => {
    const { requests } = fakeService({ body: record('1.jpg') });
    // Not awaited yet, so the next assertion sees the state between the request and its answer.
    const uploading = store.dispatch(uploadImage(DB, photo, 'a.jpg', 'AAAA', 'file:a.jpg'));
    expect([shown(), submitted()]).toEqual(['file:a.jpg', null]);
    await uploading;
    expect([shown(), submitted()]).toEqual([record('1.jpg'), record('1.jpg')]);
    expect(requests).toEqual([
      {
        line: `POST ${DB}/uploads`,
        authorization: undefined,
        body: { filename: 'a.jpg', data: 'AAAA' },
      },
    ]);
  });

  const pickImage = (name: string): Upload<unknown> =>
    uploadImage(DB, photo, name, 'AAAA', `file:${name}`);
  const pickFile = (name: string): Upload<unknown> => uploadFile(DB, photo, name, 'AAAA');

  it.each([
    ['a picture', pickImage, { body: record('first.jpg') }],
    ['a picture that fails', pickImage, 'lost' as const],
    ['a file', pickFile, { body: record('first.jpg') }],
  ])('of %s changes nothing once another was picked', async (_, pick, late) => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    const { reply, arrive } = lateReply();
    fakeService(reply, { body: record('second.jpg') });

    // Making a picture's action already sends its request, while a file's waits in a payload
    // function for the dispatch. Dispatching the first before picking the second keeps the
    // requests in the same order for both.
    const first = pick('first.jpg');
    // The lost upload rejects, which would otherwise fail the test at the later await.
    const firstUpload = store.dispatch(first).catch(() => {});
    const second = pick('second.jpg');
    await store.dispatch(second);
    // The older answer comes last, after the second record is already in the input.
    arrive(late);
    await firstUpload;
    expect(shown()).toEqual(record('second.jpg'));
    expect(isCurrentUpload(store.getState(), first.meta)).toBe(false);
  });

  it.each([
    ['emptied', resetValue(opening, 'photo'), undefined],
    ['given another value', changeValue(opening, 'photo', 'logo.jpg'), 'logo.jpg'],
  ])('changes nothing once its input was %s', async (_, action, expected) => {
    fakeService({ body: record('1.jpg') });
    const uploading = store.dispatch(pickImage('1.jpg'));
    // Falls between the start of the upload and its answer, so the late record must not replace
    // undefined or "logo.jpg".
    store.dispatch(action);
    await uploading;
    expect(shown()).toBe(expected);
  });
});
