// npm test: everything that must hold before a change goes in.
import { stripVTControlCharacters } from 'node:util';
import { needBrowser } from './browser.mjs';
import { installPackages } from './install.mjs';
import { journeyPort, journeyWorkers, needPorts, portsEach } from './ports.mjs';
import { run } from './run.mjs';

await needPorts(journeyPort(0), journeyWorkers * portsEach, 'TEST_PORT=9200 npm test');
await installPackages();
const env = { CHROMIUM: await needBrowser() };

/** The build comes last: the journeys need it. */
const sideBySide = [
  ['Formatting', 'prettier --check --log-level warn .'],
  ['Lint', 'eslint --max-warnings 0 .'],
  ['Texts', 'node tools/texts.mjs'],
  ['Guide', 'node tools/guide.mjs'],
  ['Types of the services and journeys', 'tsc -p tsconfig.node.json'],
  [
    'Tests of the local services',
    'node --test --test-timeout=120000 --test-reporter=spec backend/**/*.test.ts',
  ],
  ['Unit tests', 'ng test'],
  ['Production build', 'npm run build'],
];
const sum = { passed: 0, failed: 0 };

/** Whether it went well. A check without tests of its own counts only when it fails. */
async function check([name, command], show = false) {
  const began = Date.now();
  const { code, output } = await run(command, { env, show });
  const seconds = `${((Date.now() - began) / 1000).toFixed(0)} s`;
  const passed = count(output, 'pass');
  const failed = count(output, 'fail') || (code === 0 ? 0 : 1);
  sum.passed += passed;
  sum.failed += failed;
  if (code === 0) console.log(`${name}: ${passed ? `${passed} passed` : 'fine'} (${seconds})`);
  else {
    if (!show) console.error(`\n${output}`);
    // A shell would find fewer files with the pattern than the tool does.
    const typed = command.replace(/\S*\*\S*/, "'$&'");
    console.error(`${name}: failed (${seconds}). Again alone: PATH=$PWD/node_modules/.bin:$PATH ${typed}\n`);
  }
  return code === 0;
}

/** The last figure that a test runner gives, as "12 passed" or "pass 12". */
function count(output, word) {
  const figures = stripVTControlCharacters(output).matchAll(
    new RegExp(`(\\d+) ${word}ed|ℹ ${word} (\\d+)`, 'g'),
  );
  const last = [...figures].at(-1);
  return Number(last?.[1] ?? last?.[2] ?? 0);
}

console.log('Checking the code, running its tests and building the app, all side by side ...');
const results = await Promise.all(sideBySide.map((one) => check(one)));
const isBuilt = results.at(-1);
console.log('\nBrowser journeys ...');
if (isBuilt) await check(['Browser journeys', 'playwright test'], true);
else console.log('They need a build.');

console.log(`\n${sum.passed} passed, ${sum.failed} failed`);
process.exitCode = sum.failed ? 1 : 0;
