// npm test: everything that must hold before a change goes in.
import { spawnSync } from 'node:child_process';
import { needBrowser } from './browser.mjs';
import { installPackages, root, toolEnv } from './install.mjs';
import { needPorts, servicePorts } from './ports.mjs';

const port = Number(process.env.TEST_PORT) || 8200;

installPackages();
const browser = needBrowser();
await needPorts(
  port,
  1 + servicePorts,
  'End it, or choose other ports, for example: TEST_PORT=9200 npm test',
);

const env = { ...toolEnv, CHROMIUM: browser, TEST_PORT: String(port) };
const steps = [
  ['Formatting', 'prettier --check --log-level warn .'],
  ['Lint', 'eslint --max-warnings 0 .'],
  ['Texts', 'node tools/texts.mjs'],
  ['Types of the services and journeys', 'tsc -p tsconfig.node.json'],
  ['Unit tests', 'ng test'],
  ['Tests of the local services', 'node --test "backend/**/*.test.ts"'],
  ['Production build', `ng build --define SERVICES_PORT=${port + 1}`],
  ['Browser journeys', 'playwright test'],
];

for (const [name, command] of steps) {
  const began = Date.now();
  console.log(`\n${name} ...`);
  const { status } = spawnSync(command, { cwd: root, env, shell: true, stdio: 'inherit' });
  if (status !== 0) {
    console.error(`\n${name}: failed. Again alone: PATH=$PWD/node_modules/.bin:$PATH ${command}`);
    process.exit(1);
  }
  console.log(`${name}: fine (${((Date.now() - began) / 1000).toFixed(1)} s)`);
}
