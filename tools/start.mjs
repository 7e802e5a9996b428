// npm start: installs what is missing, starts the local services and the app, and prints its address.
import { spawn } from 'node:child_process';
import { installPackages, root, toolEnv } from './install.mjs';
import { needPorts, servicePorts } from './ports.mjs';

const port = Number(process.env.PORT) || 8100;
const firstService = port + 1;

installPackages();
await needPorts(port, 1 + servicePorts, 'End it, or choose other ports, for example: PORT=9100 npm start');

const children = [];
let ending = false;

function end(code) {
  if (ending) return;
  ending = true;
  for (const child of children) child.kill('SIGTERM');
  setTimeout(() => process.exit(code), 300);
}
process.on('SIGINT', () => end(0));
process.on('SIGTERM', () => end(0));
process.on('exit', () => children.forEach((child) => child.kill('SIGKILL')));

function run(name, command, args, env = {}) {
  const child = spawn(command, args, {
    cwd: root,
    env: { ...toolEnv, ...env },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  child.on('exit', (code) => {
    if (ending) return;
    console.error(`${name} ended (${code ?? 'killed'}).`);
    end(1);
  });
  children.push(child);
  return child.stdout.setEncoding('utf8');
}

console.log('Starting the local services ...');
run('The local services', 'node', ['backend/main.ts'], { SERVICES_PORT: String(firstService) }).pipe(
  process.stdout,
);

console.log('Building the app ...');
const serve = ['serve', '--port', String(port), '--define', `SERVICES_PORT=${firstService}`];
let ready = false;
run('The app', 'ng', serve).on('data', (text) => {
  if (ready || /error/i.test(text)) process.stdout.write(text);
  if (!ready && text.includes('Local:')) {
    ready = true;
    console.log(`\n  The app is at http://localhost:${port}\n  Ctrl-C ends everything.\n`);
  }
});
