// Starts the project's programs. Each leads a process group of its own, so that it ends with all that it has started.
import { spawn } from 'node:child_process';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));

const running = new Set();
let isWatching = false;
let ending = false;

export function start(command, env) {
  if (!isWatching) watch();
  const [program, ...words] = command.split(' ');
  // The project's own tools first: its Node.js is newer than many a machine's.
  const PATH = join(root, 'node_modules/.bin') + delimiter + process.env.PATH;
  const child = spawn(program, words, {
    cwd: root,
    env: { ...process.env, NG_CLI_ANALYTICS: 'false', PATH, ...env },
    detached: true,
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  running.add(child);
  child.once('close', () => running.delete(child));
  return child;
}

/** Resolves with how the program ended, and what it said; `show` passes that on as it comes. */
export function run(command, { env, show = false } = {}) {
  const child = start(command, env);
  let output = '';
  for (const stream of [child.stdout, child.stderr]) {
    stream.setEncoding('utf8').on('data', (text) => {
      output += text;
      if (show) process.stdout.write(text);
    });
  }
  return new Promise((resolve) => child.once('close', (code) => resolve({ code, output })));
}

/** Ends everything that was started, and then the tool itself. */
export function end(code) {
  if (ending) return;
  ending = true;
  const leave = () => process.exit(code);
  let left = running.size;
  if (!left) leave();
  // Nobody else has to hear of an end that was wanted.
  for (const child of running) child.removeAllListeners('close').once('close', () => --left || leave());
  signal('SIGINT');
  setTimeout(() => {
    signal('SIGKILL');
    leave();
  }, 5000);
}

function signal(name) {
  for (const { pid } of running) {
    try {
      process.kill(-pid, name);
    } catch {
      // It has ended by itself.
    }
  }
}

function watch() {
  isWatching = true;
  for (const name of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(name, () => end(1));
  // When npm is told to end, the shell between it and this tool goes without a word.
  const parent = process.ppid;
  setInterval(() => process.ppid === parent || end(1), 500).unref();
}
