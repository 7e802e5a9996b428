// npm run bench: how soon a guest can use the app, what the phone loads before, how soon the queue shows a change, how
// smoothly songs are found, how soon a screen stands after the tap, and whether memory grows with the visits. In a real
// browser with an empty cache and a processor slowed four times.
import { needBrowser } from './browser.mjs';
import { installPackages } from './install.mjs';
import { needPorts, portsEach } from './ports.mjs';
import { end, run } from './run.mjs';

const port = Number(process.env.PORT) || 8300;

await needPorts(port, portsEach, 'PORT=9300 npm run bench');
await installPackages();
const env = { CHROMIUM: await needBrowser(), TEST_PORT: String(port) };

console.log('Building the app ...');
const build = await run('npm run build');
if (build.code !== 0) {
  console.error(build.output);
  process.exit(1);
}
console.log('Measuring, for some minutes ...');
const { code } = await run('node tools/bench-all.mjs', { env, show: true });
end(code ?? 1);
