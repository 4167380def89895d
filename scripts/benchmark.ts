// Measures what must stay fast: npm run benchmark -- <name>. Without a name it says which there are.
import { spawnSync } from 'node:child_process';
import { readdirSync } from 'node:fs';

const names = readdirSync('scripts/benchmarks')
  .filter((file) => file.endsWith('.ts'))
  .map((file) => file.replace('.ts', ''));
const [name, ...settings] = process.argv.slice(2);

if (names.includes(name)) {
  const script = `scripts/benchmarks/${name}.ts`;
  process.exitCode =
    spawnSync('npx', ['tsx', script, ...settings], { stdio: 'inherit' }).status ?? 1;
} else {
  console.log(`npm run benchmark -- <name>, where the name is one of: ${names.join(', ')}`);
  process.exitCode = name ? 1 : 0;
}
