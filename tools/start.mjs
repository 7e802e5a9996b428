// npm start: the local services, and the app, which is built again with every change.
import { installPackages } from './install.mjs';
import { needPorts, portsEach } from './ports.mjs';
import { end, start } from './run.mjs';

/**
 * An unset, empty or non-numeric PORT gives 8100.
 */
const port = Number(process.env.PORT) || 8100;

await needPorts(port, portsEach, 'PORT=9100 npm start');
await installPackages();

/**
 * Neither program is meant to end by itself: when one does, end stops the other as well. Gives
 * back stdout, so that each caller decides what to show.
 */
function keep(name, command, env) {
  const child = start(command, env);
  child.stderr.pipe(process.stderr);
  child.once('close', (code) => {
    console.error(`${name} ended (${code ?? 'killed'}).`);
    end(1);
  });
  return child.stdout.setEncoding('utf8');
}

console.log('Starting the local services ...');
keep('The local services', 'node backend/main.ts', { SERVICES_PORT: String(port + 1) }).pipe(process.stdout);

console.log('Building the app ...');
let ready = false;
// Until the chunk with "Local:" comes, only chunks that mention an error are shown; after it,
// everything is.
keep('The app', `ng serve --port ${port}`).on('data', (text) => {
  if (ready || /error/i.test(text)) process.stdout.write(text);
  if (ready || !text.includes('Local:')) return;
  ready = true;
  console.log(`\n  The app is at http://localhost:${port}\n  Ctrl-C ends everything.\n`);
});
