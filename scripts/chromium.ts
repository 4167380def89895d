import { execFileSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const PROGRAM_NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** The browser of this machine: the setting CHROMIUM_PATH, else the first one on the PATH. */
export function findChromium(): string | undefined {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH;
  const path: string = process.env.PATH ?? '';
  const folders = path.split(delimiter);
  return PROGRAM_NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).find(
    isProgram,
  );
}

/** Installs Chromium where that needs no question: as root on Debian and its relatives. */
export function ensureChromium() {
  if (findChromium()) return;
  if (process.getuid?.() === 0 && isProgram('/usr/bin/apt-get')) {
    console.log('Chromium is missing here: installing it.');
    const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
    for (const task of [['update'], ['install', '-y', 'chromium']]) {
      execFileSync('apt-get', ['-qq', ...task], { env, stdio: ['ignore', 'ignore', 'inherit'] });
    }
  }
  if (!findChromium()) {
    throw new Error(
      'The journeys need Chromium. Install it (on Debian: apt-get install chromium) or name its program in the setting CHROMIUM_PATH.',
    );
  }
}

function isProgram(path: string) {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
