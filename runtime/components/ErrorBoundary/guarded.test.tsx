// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { label, openApp, screen } from '../../shell/fixtures/open-app';

beforeEach(() => {
  // The app is drawn on fake timers, so nothing it schedules runs on real time during a test.
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it('an object that cannot be drawn says why in its own place', async () => {
  // ErrorBoundary reports what it catches through console.error; the empty mock keeps this
  // expected failure out of the test output.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const video = { id: 'video', type: 'video', attributes: { videoType: 'url' } } as const;
  const { text } = await openApp([screen('home', label('a'), video, label('b'))]);
  // Both labels still stand around the box, which shows the object's type, then the message of the
  // thrown error.
  expect(text()).toBe('aError rendering: videounsupported platformClick to resetb');
});
