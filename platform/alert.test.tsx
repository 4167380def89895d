// @vitest-environment happy-dom
import { act } from 'react';
import { Alert } from 'react-native';
import { expect, it, vi } from 'vitest';
import { draw } from '../libraries/draw-in-test';
import { AlertHost, alert } from './alert';
import { setPlatformName } from './platform-name';

it('shows one alert after the other, each until it is answered', async () => {
  await draw(<AlertHost />);
  // Looks in the whole document, because dialogs are drawn outside the tree of their host.
  const dialogs = () => [...document.querySelectorAll('[role="alertdialog"]')];
  const tap = (name: string) =>
    act(async () => {
      const buttons = [...document.querySelectorAll<HTMLElement>('[role="button"]')];
      buttons.find(({ textContent }) => textContent === name)?.click();
    });
  const remove = vi.fn();

  await act(async () => {
    alert('Really?', 'It cannot be undone.', [
      { text: 'Keep' },
      { text: 'Delete', onPress: remove },
    ]);
    alert('Done');
    // Same title and message as one that is still waiting, so it is dropped: a single OK further
    // down leaves no dialog.
    alert('Done');
  });
  // Only the head of the queue is drawn. Its text is title, message and button labels run
  // together.
  expect(dialogs().map(({ textContent }) => textContent)).toEqual([
    'Really?It cannot be undone.KeepDelete',
  ]);
  await tap('Delete');
  expect(remove).toHaveBeenCalledTimes(1);
  expect(dialogs().map(({ textContent }) => textContent)).toEqual(['DoneOK']);
  await tap('OK');
  expect(dialogs()).toEqual([]);
});

it('closes when people click beside it, but not at the second click of those who click twice', async () => {
  await draw(<AlertHost />);
  const dialog = () => document.querySelector('[role="alertdialog"]');
  const clickBeside = () =>
    act(async () => {
      // The backdrop has no role to find it by; it is the element just before the card.
      const backdrop = dialog()?.previousElementSibling;
      // The backdrop listens to the toolkit's responder events, which come from press and release,
      // not from a click.
      for (const [type, buttons] of [
        ['mousedown', 1],
        ['mouseup', 0],
      ] as const) {
        backdrop?.dispatchEvent(new MouseEvent(type, { bubbles: true, buttons }));
      }
    });
  // The dialog notes when it opened, here 0. A click at 200 falls within the 500 milliseconds of a
  // double click and is ignored; one at 2000 closes it.
  const now = vi.spyOn(Date, 'now').mockReturnValue(0);
  await act(async () => alert('Done'));
  now.mockReturnValue(200);
  await clickBeside();
  expect(dialog()).not.toBeNull();
  now.mockReturnValue(2000);
  await clickBeside();
  expect(dialog()).toBeNull();
});

it('gives the focus back, but takes it from nobody who has gone on by then', async () => {
  await draw(<AlertHost />);
  const addButton = () => document.body.appendChild(document.createElement('button'));
  const opener = addButton();
  const next = addButton();
  for (const goesOn of [false, true]) {
    opener.focus();
    await act(async () => alert('Done'));
    await act(async () => document.querySelector<HTMLElement>('[role="button"]')?.click());
    if (goesOn) next.focus();
    // The focus returns in a timeout after the dialog has gone, so `next` takes it before that and
    // the check has to wait.
    await new Promise((resolve) => setTimeout(resolve, 5));
    expect(document.activeElement).toBe(goesOn ? next : opener);
  }
});

it.each([
  ['ios', ['Take Photo', 'Choose From Library', 'Cancel']],
  ['android', ['Take Photo', 'Choose From Library']],
] as const)('forces nobody to choose on %s', async (platform, texts) => {
  // With its extension the path gives the phones' module; without it, the tests above get the one
  // that draws in the page.
  const phone = await vi.importActual<typeof import('./alert')>('./alert.tsx');
  const show = vi.spyOn(Alert, 'alert').mockImplementation(() => {});
  setPlatformName(platform);
  phone.alert('Photo', undefined, [{ text: 'Take Photo' }, { text: 'Choose From Library' }]);
  // Reset before the expectations, so that a failing one does not leave the platform set for other
  // tests.
  setPlatformName(undefined);
  const [, , buttons, options] = show.mock.calls[0];
  // Neither button has the style "cancel", so iOS gets one more; Android can do without, as a tap
  // outside closes the alert.
  expect(buttons?.map(({ text }) => text)).toEqual(texts);
  expect(options).toEqual({ cancelable: true });
  show.mockRestore();
});
