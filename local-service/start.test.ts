import { expect, test } from 'vitest';
import { startService } from './start';

test('what makes anybody anybody else is not offered to other machines', async () => {
  const start = startService({ folder: 'never made', port: 0, host: '0.0.0.0', isTest: true });
  await expect(start).rejects.toThrow('--host');
});
