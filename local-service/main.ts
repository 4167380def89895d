import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { DATA_FOLDER } from './data-folder';
import { SAMPLE_ACCOUNTS, SAMPLE_PASSWORD } from './sample/accounts';
import { startService } from './start';

const { values: flags } = parseArgs({
  options: {
    port: { type: 'string', default: '4100' },
    data: { type: 'string' },
    host: { type: 'string' },
    test: { type: 'boolean', default: false },
  },
});

/** Tests have a folder of their own, so that nobody's data is lost to them. */
const isTemporary = flags.test && !flags.data;
const folder = isTemporary ? mkdtempSync(join(tmpdir(), 'roving-plates-')) : DATA_FOLDER;
if (isTemporary) process.on('exit', () => rmSync(folder, { recursive: true }));

const service = await startService({
  folder: flags.data ?? folder,
  port: Number(flags.port),
  host: flags.host,
  isTest: flags.test,
}).catch((error: Error) => {
  console.error(`The local services cannot start: ${error.message}`);
  process.exit(1);
});

console.log(`Local services at ${service.address}`);
if (service.hasSamples) {
  console.log(`\nSample accounts, password "${SAMPLE_PASSWORD}":`);
  for (const [email, role] of Object.entries(SAMPLE_ACCOUNTS)) {
    console.log(`  ${email.padEnd(26)} ${role}`);
  }
}

let isStopping = false;
process.on('SIGINT', stop);
process.on('SIGTERM', stop);

async function stop() {
  // A terminal sends its signal to every process of a command, and some of them pass it on.
  if (isStopping) return;
  isStopping = true;
  await service.close();
  process.exit();
}
