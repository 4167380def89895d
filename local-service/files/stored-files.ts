import { readdir, rename, rm, stat, writeFile } from 'node:fs/promises';
import { join } from 'node:path';

const UNFINISHED = '.unfinished';
const ONE_HOUR = 60 * 60 * 1000;

/** The file stands under its name only when all of it is on the disk. */
export async function storeFile(folder: string, name: string, bytes: Buffer) {
  const unfinished = join(folder, name + UNFINISHED);
  try {
    await writeFile(unfinished, bytes, { flush: true });
    await rename(unfinished, join(folder, name));
  } catch (error) {
    await rm(unfinished, { force: true });
    throw error;
  }
}

/** What a killed service has left. Another one that shares the folder may be writing the younger ones. */
export async function removeUnfinished(folder: string) {
  const names = (await readdir(folder)).filter((name) => name.endsWith(UNFINISHED));
  for (const name of names) {
    const path = join(folder, name);
    const { mtimeMs } = await stat(path);
    if (mtimeMs < Date.now() - ONE_HOUR) await rm(path);
  }
}
