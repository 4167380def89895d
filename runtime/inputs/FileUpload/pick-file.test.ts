/*
 * Checks showFilePicker on both sides of its size limit, with the picker, the alert and the Base64
 * reader mocked.
 */
import { expect, it, vi } from 'vitest';
import { alert } from '../../../platform/alert';
import { pickFile } from '../../../platform/file-picker';
import { showFilePicker } from './pick-file';

vi.mock('../../../platform/alert', () => ({ alert: vi.fn() }));
vi.mock('../../../platform/file-picker', () => ({ pickFile: vi.fn() }));
vi.mock('../../../platform/file-base64', () => ({
  readAsDataURI: async () => 'data:application/pdf;base64,AA==',
}));

it('takes files up to a greatest size, named with their extension', async () => {
  const pick = (size: number) => {
    vi.mocked(pickFile).mockResolvedValueOnce({ uri: 'file:menu', name: 'menu', size });
    return showFilePicker();
  };
  // One byte below the limit still passes, while 50,000,000 itself is refused. The picked name has
  // no extension, so ".pdf" has to come from the type in the data URI.
  expect(await pick(49_999_999)).toEqual({ filename: 'menu.pdf', data: 'AA==' });
  expect(alert).not.toHaveBeenCalled();
  expect(await pick(50_000_000)).toBeUndefined();
  expect(alert).toHaveBeenCalledWith('File Too Large', expect.any(String), [
    { text: 'Close', style: 'cancel' },
  ]);
});
