import { type Plugin, transformWithOxc } from 'vite';
import { defineConfig } from 'vitest/config';

const tests = '**/*.test.{ts,tsx}';
// What reads or writes a date must hold on both sides of Greenwich.
const dateTests = ['**/{*-,}{date,dates,time,times}{-*,}.test.{ts,tsx}', '**/DatePicker/*.test.*'];

const inTimeZone = (name: string, zone: string, include: string[]) => ({
  extends: true as const,
  test: { name, include, env: { TZ: zone } },
});

/** Expo's packages come with JSX in their .js files. */
const jsxInPackages: Plugin = {
  name: 'jsx-in-packages',
  enforce: 'pre',
  transform: (code, id) =>
    /node_modules\/(@expo|expo)[^?]*\.js$/.test(id)
      ? transformWithOxc(code, id, { lang: 'jsx' })
      : undefined,
};

export default defineConfig({
  plugins: [jsxInPackages],
  define: { __DEV__: 'false', 'process.env.EXPO_OS': '"web"' },
  resolve: {
    // Modules are tested as the browser gets them.
    alias: [
      { find: /^react-native$/, replacement: 'react-native-web/dist/cjs/index.js' },
      { find: /^expo$/, replacement: 'expo-modules-core' },
    ],
    mainFields: ['module', 'main'],
    extensions: ['.web.tsx', '.web.ts', '.tsx', '.ts', '.web.js', '.js', '.json'],
  },
  ssr: { resolve: { mainFields: ['module', 'main'] } },
  test: {
    reporters: ['default', ['json', { outputFile: 'dist/test-reports/modules.json' }]],
    exclude: ['**/node_modules/**', 'dist/**', 'e2e/**'],
    server: { deps: { inline: [/react-native(?!-web)/, /expo/] } },
    // For what hangs. On a busy machine a test may take long.
    testTimeout: 30_000,
    projects: [
      inTimeZone('Chicago', 'America/Chicago', [tests]),
      inTimeZone('Kolkata', 'Asia/Kolkata', dateTests),
    ],
  },
});
