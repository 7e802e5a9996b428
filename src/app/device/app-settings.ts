import { onPhone } from './platform';

/** Opens the app's own page in the system settings, where a refused permission can be given. */
export const openAppSettings = () =>
  onPhone(async () => {
    const { AndroidSettings, IOSSettings, NativeSettings } = await import('capacitor-native-settings');
    await NativeSettings.open({
      optionAndroid: AndroidSettings.ApplicationDetails,
      optionIOS: IOSSettings.App,
    });
  });
