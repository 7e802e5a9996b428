/*
 * Turns the iOS project that Capacitor generates into the app's own. The tables at the top hold
 * the plist entries, the entitlements and a piece of Swift. finishIos patches the template's
 * sources, sets the build's properties through the project object, and copies further files in,
 * registering them through Resources so that Xcode builds them. Files are written at once, while
 * changes to the project wait for the caller's commit. Like its Android counterpart it needs a
 * fresh template.
 */
import { copyFileSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { edit } from './edit.ts';
import { type IosProject, Resources } from './ios-resources.ts';
import { pictures } from './pictures.ts';
import { buildNumber, firebaseFile, linkHosts, linkSchemes, settings, version } from './settings.ts';

type Texts = Record<string, string>;
/** Why the app asks, by language; the phone shows them with its questions. */
const reasons: Record<string, Texts> = JSON.parse(
  readFileSync(new URL('reasons.json', import.meta.url), 'utf8'),
);

/** The oldest whose web view runs what `ng build` writes. */
const oldest = '17.0';

const { appleTeam } = settings.phoneProjects;
/**
 * Both merchants go into the entitlement for Apple Pay, which lists the identifiers an app may
 * take payments for.
 */
const merchants = [settings.applePayMerchant, settings.checkoutMerchant];
const capabilities = {
  'aps-environment': 'development',
  'com.apple.developer.applesignin': ['Default'],
  'com.apple.developer.associated-domains': linkHosts.map((host) => `applinks:${host}`),
  'com.apple.developer.in-app-payments': merchants.map(({ merchantIdentifier }) => merchantIdentifier),
};

/**
 * The English reasons serve as the plist's own text, which the phone falls back on when no
 * translation fits. Entries after the spread win over a reason of the same name.
 */
const info = {
  ...reasons['en'],
  // The location plugin could ask for more than the app does: the store wants a reason that nobody ever reads.
  NSLocationAlwaysAndWhenInUseUsageDescription: reasons['en']['NSLocationWhenInUseUsageDescription'],
  CFBundleURLTypes: [{ CFBundleURLName: 'links', CFBundleURLSchemes: linkSchemes }],
  UIBackgroundModes: ['remote-notification'],
  UIRequiredDeviceCapabilities: ['arm64'],
  UIUserInterfaceStyle: 'Dark',
};

/** Hands the system's answers and notices to the messaging plugin. */
const pushDelegate = `
    func application(_ application: UIApplication, didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data) {
        NotificationCenter.default.post(name: .capacitorDidRegisterForRemoteNotifications, object: deviceToken)
    }

    func application(_ application: UIApplication, didFailToRegisterForRemoteNotificationsWithError error: Error) {
        NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)
    }

    func application(_ application: UIApplication, didReceiveRemoteNotification userInfo: [AnyHashable: Any], fetchCompletionHandler completionHandler: @escaping (UIBackgroundFetchResult) -> Void) {
        NotificationCenter.default.post(name: Notification.Name("didReceiveRemoteNotification"), object: completionHandler, userInfo: userInfo)
    }
`;

export async function finishIos(ios: IosProject, folder: string): Promise<void> {
  const app = join(folder, 'App');
  const resources = new Resources(ios);

  edit(join(folder, 'Podfile'), { "platform :ios, '15.0'": `platform :ios, '${oldest}'` });
  // The brace at the start of a line closes the class, and the methods go in before it. The edit
  // replaces each match, so the file may have one such brace; with two, the methods would be
  // inserted twice.
  edit(join(app, 'AppDelegate.swift'), { '\n}\n': `${pushDelegate}}\n` });
  // The scene and the storyboard must name the same controller. In the storyboard its module
  // changes as well, from Capacitor to the app, where the copied Swift file is compiled.
  edit(join(app, 'SceneDelegate.swift'), { 'CAPBridgeViewController()': 'MainViewController()' });
  edit(join(app, 'Base.lproj/Main.storyboard'), {
    'customClass="CAPBridgeViewController" customModule="Capacitor"':
      'customClass="MainViewController" customModule="App" customModuleProvider="target"',
  });
  copyFileSync(new URL('MainViewController.swift', import.meta.url), join(app, 'MainViewController.swift'));
  // Copying alone is not enough: without this entry Xcode would not compile the class, and the
  // names set above would lead nowhere.
  resources.compile('MainViewController.swift');

  await ios.updateInfoPlist('App', 'Release', info, { replace: true });
  // Debug and Release keep their settings apart, so both get the same entitlements, version and
  // deployment target.
  for (const build of ['Debug', 'Release']) {
    await ios.setEntitlements('App', build, capabilities);
    await ios.setVersion('App', build, version);
    await ios.setBuild('App', build, buildNumber);
    ios.setBuildProperty('App', build, 'IPHONEOS_DEPLOYMENT_TARGET', oldest);
    // Without a team in the settings, the project keeps what it has, and signing is left to
    // whoever opens it.
    if (appleTeam) ios.setBuildProperty('App', build, 'DEVELOPMENT_TEAM', appleTeam);
  }

  copyFileSync(new URL('PrivacyInfo.xcprivacy', import.meta.url), join(app, 'PrivacyInfo.xcprivacy'));
  resources.add('PrivacyInfo.xcprivacy', 'text.xml');
  const services = firebaseFile('GoogleService-Info.plist');
  // The file is registered only if it is there: a reference to a missing file would break the
  // build.
  if (services) {
    copyFileSync(services, join(app, 'GoogleService-Info.plist'));
    resources.add('GoogleService-Info.plist', 'text.plist.xml');
  }
  // Each language gets its folder and strings file here; addTranslated then registers them under
  // the same paths, so both must go by the same list of languages.
  for (const [language, texts] of Object.entries(reasons)) {
    mkdirSync(join(app, `${language}.lproj`), { recursive: true });
    writeFileSync(join(app, `${language}.lproj/InfoPlist.strings`), strings(texts));
  }
  resources.addTranslated('InfoPlist.strings', Object.keys(reasons));

  drawAssets(join(app, 'Assets.xcassets'));
}

/**
 * JSON's quoting also suits a strings file: a quotation mark within a text comes out as \" and a
 * line break as \n. A line reads NSLocationWhenInUseUsageDescription = "...";
 */
const strings = (texts: Texts) =>
  Object.entries(texts)
    .map(([key, text]) => `${key} = ${JSON.stringify(text)};\n`)
    .join('');

/** One picture for all densities in place of the template's three. */
function drawAssets(folder: string): void {
  writeFileSync(join(folder, 'AppIcon.appiconset/AppIcon-512@2x.png'), pictures.icon);
  const splash = join(folder, 'Splash.imageset');
  // Throws if the template has no such folder. The whole folder goes, so none of the old pictures
  // stay behind beside the new Contents.json.
  rmSync(splash, { recursive: true });
  mkdirSync(splash);
  writeFileSync(join(splash, 'splash.png'), pictures.splash);
  const images = [{ idiom: 'universal', filename: 'splash.png' }];
  writeFileSync(
    join(splash, 'Contents.json'),
    JSON.stringify({ images, info: { version: 1, author: 'xcode' } }),
  );
}
