import { spawnSync } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { startService } from '../local-service/start';
import { servePage } from './page-server';

const BUILD_FOLDER = 'dist/journeys';

/** Where the built page looks for its services. Nobody is there: each browser is led elsewhere. */
const BUILT_IN_HOST = 'localhost:4300';

export function buildPage() {
  const { status } = spawnSync('npx', ['tsx', 'scripts/build-web.ts', BUILD_FOLDER], {
    env: {
      ...process.env,
      EXPO_PUBLIC_SERVICES_URL: `http://${BUILT_IN_HOST}`,
      EXPO_PUBLIC_SAMPLER: '1',
      // Journeys must not reach a release's services, which `.env.production.local` names.
      EXPO_NO_DOTENV: '1',
    },
    stdio: 'inherit',
  });
  if (status !== 0) throw new Error('The page could not be built.');
}

/**
 * The built page with services of its own. Any number of them can run at once from one build: a browser
 * started with these `browserArguments` takes these services for the built-in ones.
 */
export async function runApp(dataFolder?: string) {
  const folder = dataFolder ?? mkdtempSync(join(tmpdir(), 'roving-plates-'));
  const service = await startService({ folder, port: 0, isTest: true });
  const page = await servePage(BUILD_FOLDER);
  return {
    pageAddress: page.address,
    serviceAddress: service.address,
    browserArguments: [
      `--host-resolver-rules=MAP ${BUILT_IN_HOST} ${new URL(service.address).host}`,
    ],
    async close() {
      await Promise.all([page.close(), service.close()]);
      rmSync(folder, { recursive: true });
    },
  };
}
