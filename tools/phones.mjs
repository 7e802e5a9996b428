// npm run phones: writes the projects for Xcode and Android Studio anew. All that they hold comes from this tree.
import { existsSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { needBrowser } from './browser.mjs';
import { installPackages } from './install.mjs';
import { root, run } from './run.mjs';

await installPackages();
const env = { CHROMIUM: await needBrowser() };

// Where there is no build, the projects are made without their plugins, which need the settings.
for (const folder of ['android', 'ios', 'www']) rmSync(join(root, folder), { recursive: true, force: true });
for (const [name, command] of [
  ['Android', 'cap add android'],
  // The scanner's plugin comes for CocoaPods only.
  ['iOS', 'cap add ios --packagemanager CocoaPods'],
  ['Settings and pictures', 'node phones/finish.ts'],
  ['Building the app', 'node tools/release.mjs'],
  ['The app and its plugins', 'cap sync'],
]) {
  console.log(`${name} ...`);
  const { code, output } = await run(command, { env });
  if (code !== 0) {
    console.error(output);
    process.exit(1);
  }
}

for (const file of ['phones/google-services.json', 'phones/GoogleService-Info.plist'])
  if (!existsSync(join(root, file))) console.warn(`${file} is missing: without it, no notices arrive.`);
console.log('\nThey are in android/ and ios/: npx cap open android, npx cap open ios');
