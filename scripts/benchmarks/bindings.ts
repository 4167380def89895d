/** Measures the binding engine as it is built, outside of the tools that run this script. */
import { spawnSync } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build, type Plugin } from 'vite';

/** Evaluation uses no facility of the phone, but its neighbours import some. */
const withoutPhone: Plugin = {
  name: 'without-phone',
  enforce: 'pre',
  resolveId: (source) => (source.includes('/platform/') ? '\0phone' : undefined),
  load: (id) => (id === '\0phone' ? 'export {}' : undefined),
};

const outDir = mkdtempSync(join(tmpdir(), 'bindings-'));
await build({
  configFile: false,
  publicDir: false,
  logLevel: 'error',
  plugins: [withoutPhone],
  ssr: { noExternal: true },
  build: {
    ssr: 'scripts/benchmarks/pages/busy-screen.ts',
    outDir,
    minify: false,
    rolldownOptions: { shimMissingExports: true, output: { entryFileNames: 'screen.mjs' } },
  },
});
const { status } = spawnSync(process.execPath, [join(outDir, 'screen.mjs')], { stdio: 'inherit' });
rmSync(outDir, { recursive: true });
process.exitCode = status ?? 1;
