// Builds the page for browsers into dist/web, or into another folder: npm run build:web -- <folder>
import { spawnSync } from 'node:child_process';
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';

/**
 * The fonts of the first screen. A browser would learn of them when it draws that screen; the page asks
 * for them while the app itself is on its way.
 */
const FIRST_FONTS = [
  'icons',
  'poppins-latin-400-normal',
  'poppins-latin-600-normal',
  'poppins-latin-800-normal',
];

const [folder = 'dist/web'] = process.argv.slice(2);
const { status } = spawnSync('npx', ['expo', 'export', '-p', 'web', '--output-dir', folder], {
  stdio: 'inherit',
});
if (status !== 0) process.exit(status ?? 1);

const files = readdirSync(`${folder}/assets`, { recursive: true, encoding: 'utf8' });
const links = FIRST_FONTS.map((name) => {
  const file = files.find((path) => path.includes(`/${name}.`));
  if (!file) throw new Error(`The page asks for ${name} first, but the build holds no such file.`);
  return `<link rel="preload" href="/assets/${file}" as="font" type="font/woff2" crossorigin />`;
});
const page = `${folder}/index.html`;
writeFileSync(page, readFileSync(page, 'utf8').replace('</head>', `${links.join('')}</head>`));
