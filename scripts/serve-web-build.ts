// Serves a web build as a plain web server would: tsx scripts/serve-web-build.ts <folder> <port>
import { readFile } from 'node:fs/promises';
import { createServer } from 'node:http';
import { extname, join, resolve, sep } from 'node:path';

const CONTENT_TYPES: Record<string, string> = {
  '.css': 'text/css',
  '.gif': 'image/gif',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
};

const [folder = 'dist/web', port = '8080'] = process.argv.slice(2);
const root = resolve(folder);

createServer(async (request, response) => {
  const path = new URL(request.url ?? '/', 'http://localhost').pathname;
  const file = await read(path);
  // The app opens its screens itself: an address without a file is one of its links.
  const answer = file ?? (extname(path) ? undefined : await read('/index.html'));
  const type = CONTENT_TYPES[file ? extname(path) : '.html'] ?? 'application/octet-stream';
  if (answer) response.writeHead(200, { 'Content-Type': type }).end(answer);
  else response.writeHead(404).end();
}).listen(Number(port), 'localhost', () => {
  console.log(`${folder} at http://localhost:${port}`);
});

async function read(path: string) {
  try {
    const file = join(root, decodeURIComponent(path));
    return file.startsWith(root + sep) ? await readFile(file) : undefined;
  } catch {
    return undefined;
  }
}
