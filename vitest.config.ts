import { defineConfig } from 'vitest/config';

export default defineConfig({
  // Module tests run against the browser's version of the toolkit, which Node.js can read.
  resolve: { alias: { 'react-native': 'react-native-web' } },
  test: {
    include: ['**/*.test.{ts,tsx}'],
    exclude: ['**/node_modules/**', 'dist/**', 'e2e/**'],
    environment: 'node',
  },
});
