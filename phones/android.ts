/*
 * Turns the Android project that Capacitor generates into the app's own. The tables at the top
 * hold what goes into the manifest and the resource folder, partly taken from the production
 * settings. finishAndroid then works in two ways: it changes files on disk at once, and it changes
 * the manifest through the project object, whose changes are written when the caller commits. It
 * expects a fresh template, because its text replacements look for the template's wording and stop
 * with an error where that is gone.
 */
import { copyFileSync, globSync, mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { MobileProject } from '@trapezedev/project';
import { edit } from './edit.ts';
import { pictures } from './pictures.ts';
import { buildNumber, firebaseFile, linkHosts, linkSchemes, settings, version } from './settings.ts';

const permissions = ['CAMERA', 'ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION'];
/** The permissions ask for them; a tablet without them may have the app all the same. */
const spared = ['camera', 'location', 'location.gps', 'location.network'];

/**
 * The values are strings, even the true and false, because they end up as XML attributes. The
 * names get their prefix below: enable_google_pay becomes
 * com.getcapacitor.community.stripe.enable_google_pay.
 */
const googlePay = {
  enable_google_pay: 'true',
  publishable_key: settings.stripeKeys.stripeInternation,
  country_code: settings.phoneProjects.googlePayCountry,
  merchant_display_name: settings.applePayMerchant.merchantName,
  google_pay_is_testing: 'false',
};

const values = {
  'com.google.android.gms.wallet.api.enabled': 'true',
  ...Object.fromEntries(
    Object.entries(googlePay).map(([name, value]) => [`com.getcapacitor.community.stripe.${name}`, value]),
  ),
  'com.google.mlkit.vision.DEPENDENCIES': 'barcode_ui',
};
/**
 * These point to resources, so they need android:resource in place of android:value. Both targets
 * come from the files below: notice.png and the colour spotlight.
 */
const resources = {
  'com.google.firebase.messaging.default_notification_icon': '@drawable/notice',
  'com.google.firebase.messaging.default_notification_color': '@color/spotlight',
};

const metaData = (name: string, kind: 'value' | 'resource', value: string) =>
  `<meta-data android:name="${name}" android:${kind}="${value}" />`;

/**
 * With verify, Android checks with the web host that the app may open its links without asking the
 * guest. A scheme of the app's own has no host to ask, so it goes without.
 */
const opens = (links: string, verify = false) => `
  <intent-filter ${verify ? 'android:autoVerify="true"' : ''}>
    <action android:name="android.intent.action.VIEW" />
    <category android:name="android.intent.category.DEFAULT" />
    <category android:name="android.intent.category.BROWSABLE" />
    ${links}
  </intent-filter>`;

// A copy of the app's storage would carry the guest's tokens to other places.
const nothing = ['root', 'file', 'database', 'sharedpref']
  .map((domain) => `<exclude domain="${domain}" path="." />`)
  .join('');
/**
 * Paths are relative to the res folder; the contents are XML text or PNG bytes. The adaptive icon
 * needs no version in its folder's name, because the oldest Android allowed below, 26, is the
 * first that knows such icons.
 */
const files = {
  'xml/data_extraction_rules.xml': `<data-extraction-rules>
  <cloud-backup>${nothing}</cloud-backup>
  <device-transfer>${nothing}</device-transfer>
</data-extraction-rules>`,
  'values/colors.xml': `<resources>
  <color name="room">#0B0912</color>
  <color name="spotlight">#E0245E</color>
</resources>`,
  'mipmap-anydpi/ic_launcher.xml': `<adaptive-icon xmlns:android="http://schemas.android.com/apk/res/android">
  <background android:drawable="@drawable/icon_room" />
  <foreground android:drawable="@drawable/icon_microphone" />
  <monochrome android:drawable="@drawable/icon_microphone" />
</adaptive-icon>`,
  'drawable-xxxhdpi/icon_room.png': pictures.iconRoom,
  'drawable-xxxhdpi/icon_microphone.png': pictures.iconMicrophone,
  'drawable-xxxhdpi/notice.png': pictures.notice,
};

export function finishAndroid(android: NonNullable<MobileProject['android']>, folder: string): void {
  const res = join(folder, 'app/src/main/res');

  // The template's own icons and splash screens.
  for (const one of globSync('{mipmap-*,drawable*,values/ic_launcher*}', { cwd: res }))
    rmSync(join(res, one), { recursive: true });
  // Has to come after the clearing above, whose patterns also match the new mipmap and drawable
  // folders.
  for (const [name, content] of Object.entries(files)) {
    mkdirSync(dirname(join(res, name)), { recursive: true });
    writeFileSync(join(res, name), content);
  }
  edit(join(res, 'values/styles.xml'), {
    '<item name="android:background">@null</item>': `<item name="android:background">@null</item>
        <item name="android:windowBackground">@color/room</item>`,
    '<item name="android:background">@drawable/splash</item>': `<item name="windowSplashScreenBackground">@color/room</item>
        <item name="windowSplashScreenAnimatedIcon">@mipmap/ic_launcher</item>`,
  });

  // Older phones no longer get new web views.
  edit(join(folder, 'variables.gradle'), { 'minSdkVersion = 24': 'minSdkVersion = 26' });
  // Android takes an update by its versionCode, a whole number that must grow. Version 7.0.63
  // gives 70063 and 7.1.0 gives 70100, so the order holds as long as the later parts stay below
  // 100.
  edit(join(folder, 'app/build.gradle'), {
    'versionCode 1': `versionCode ${buildNumber}`,
    'versionName "1.0"': `versionName "${version}"`,
  });
  // Without the file from Firebase the step is left out, and the project is still finished.
  const services = firebaseFile('google-services.json');
  if (services) copyFileSync(services, join(folder, 'app/google-services.json'));

  const manifest = android.getAndroidManifest();
  manifest.setAttrs('manifest/application', {
    'android:allowBackup': 'false',
    // Another app's screen could take the place of ours otherwise.
    'android:taskAffinity': '',
    'android:dataExtractionRules': '@xml/data_extraction_rules',
  });
  // The round icon was deleted with the mipmap folders and has no successor, so the manifest must
  // not name it any more.
  manifest.deleteAttributes('manifest/application', ['android:roundIcon']);
  manifest.injectFragment(
    'manifest',
    [
      ...permissions.map((name) => `<uses-permission android:name="android.permission.${name}" />`),
      ...spared.map(
        (name) => `<uses-feature android:name="android.hardware.${name}" android:required="false" />`,
      ),
    ].join(''),
  );
  // Entries of both tables become meta-data tags of the application; only the attribute that
  // carries the value differs.
  manifest.injectFragment(
    'manifest/application',
    [
      ...Object.entries(values).map(([name, value]) => metaData(name, 'value', value)),
      ...Object.entries(resources).map(([name, value]) => metaData(name, 'resource', value)),
    ].join(''),
  );
  // Each host and each scheme gets a filter of its own. Android combines the data tags within one
  // filter, so sharing one would mix schemes and hosts.
  manifest.injectFragment(
    'manifest/application/activity',
    [
      ...linkHosts.map((host) => opens(`<data android:scheme="https" android:host="${host}" />`, true)),
      ...linkSchemes.map((scheme) => opens(`<data android:scheme="${scheme}" />`)),
    ].join(''),
  );
}
