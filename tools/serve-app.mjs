// The app as it was built, with local services of its own: node tools/serve-app.mjs 8300
import { createReadStream, existsSync, readFileSync, statSync } from 'node:fs';
import { createServer } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { fileURLToPath } from 'node:url';
import { brotliCompressSync, constants } from 'node:zlib';
import { startServices } from '../backend/services.ts';
import { host } from '../backend/settings.ts';
import { root } from './run.mjs';

const types = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.woff2': 'font/woff2',
  '.png': 'image/png',
  '.mp4': 'video/mp4',
};
const folder = join(root, 'www');
/**
 * Brotli output by file path, kept while the process runs: a text that has been served once is not
 * read again, so a new build needs a restart.
 */
const compressed = new Map();

/** An address with a broken escape is left to the app, too. */
function pathOf(url) {
  try {
    // Decoding comes before normalize, so that escaped dots and slashes are resolved too:
    // "/a/%2E%2E%2Fb" becomes "/b".
    return normalize(decodeURIComponent(new URL(url, 'http://app').pathname));
  } catch {
    return '/';
  }
}

/** Serves the app as a web host would: compressed, with every route answered by the app. Resolves with what ends it. */
export async function serveApp(port) {
  if (!existsSync(join(folder, 'index.html'))) throw new Error('There is no built app: npm run build');
  const services = await startServices(port + 1);
  const server = createServer((request, response) => {
    const path = pathOf(request.url);
    const wanted = join(folder, path);
    const found = existsSync(wanted) && statSync(wanted).isFile();
    // A missing file with an extension gets a 404 instead of the app's page, which a script or
    // image tag could not use. A route such as "/rooms/12" has no extension and gets index.html.
    if (!found && extname(path)) return response.writeHead(404).end();
    const file = found ? wanted : join(folder, 'index.html');
    const type = types[extname(file)] ?? 'application/octet-stream';
    // A name like "main-AB12CD34.js" changes with its content, so it may be cached for a year.
    // index.html has no such part and is checked again each time, which is how a browser learns of
    // new names.
    const hashed = /-[A-Za-z0-9_-]{8}\.\w+$/.test(file);
    const headers = {
      'Content-Type': type,
      'Cache-Control': hashed ? 'max-age=31536000, immutable' : 'no-cache',
    };
    // Fonts, images and films are compressed in themselves, so they are streamed as they are.
    if (!/text|json|svg/.test(type)) {
      response.writeHead(200, headers);
      return createReadStream(file).pipe(response);
    }
    if (!compressed.has(file)) {
      const options = { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } };
      compressed.set(file, brotliCompressSync(readFileSync(file), options));
    }
    return response.writeHead(200, { ...headers, 'Content-Encoding': 'br' }).end(compressed.get(file));
  });
  await new Promise((resolve) => server.listen(port, host, resolve));
  return async () => {
    // Open keep-alive connections go first, as close would otherwise wait for them.
    server.closeAllConnections();
    await Promise.all([new Promise((resolve) => server.close(resolve)), services.stop()]);
  };
}

// Serves at once only when run as a program; an import just gets serveApp.
if (process.argv[1] === fileURLToPath(import.meta.url)) await serveApp(Number(process.argv[2]));
