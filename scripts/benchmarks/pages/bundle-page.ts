import { build, type Rolldown } from 'vite';
import moduleTests from '../../../vitest.config';

/** A page with everything it needs in one text, compiled as the module tests are. */
export async function bundlePage(input: string): Promise<string> {
  const { plugins, resolve, define } = moduleTests;
  const { output } = (await build({
    configFile: false,
    publicDir: false,
    logLevel: 'error',
    plugins,
    resolve,
    define,
    build: {
      write: false,
      assetsInlineLimit: Number.POSITIVE_INFINITY,
      rolldownOptions: { shimMissingExports: true, input, output: { format: 'iife' } },
    },
  })) as Rolldown.RolldownOutput;
  return output[0].code;
}
