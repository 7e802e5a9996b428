/*
 * Adjusts the phone's own surroundings to the app: splash screen, status bar, orientation and text
 * size. Each function goes through `onPhone`, so a browser loads no plugin, and a refusal is
 * logged without reaching the caller.
 */
import { onPhone } from './platform';

export const hideSplashScreen = () =>
  onPhone(async () => {
    const { SplashScreen } = await import('@capacitor/splash-screen');
    await SplashScreen.hide();
  });

/** Light signs for our dark pages. */
export const darkStatusBar = () =>
  onPhone(async () => {
    const { StatusBar, Style } = await import('@capacitor/status-bar');
    // `Style.Dark` names the background, not the signs on it.
    await StatusBar.setStyle({ style: Style.Dark });
  });

export const lockPortrait = () =>
  onPhone(async () => {
    const { ScreenOrientation } = await import('@capacitor/screen-orientation');
    await ScreenOrientation.lock({ orientation: 'portrait' });
  });

/** Larger system text never enlarges the app; smaller text stays small. */
export const limitTextZoom = () =>
  onPhone(async () => {
    const { TextZoom } = await import('@capacitor/text-zoom');
    const { value } = await TextZoom.getPreferred();
    // 1.3 becomes 1, while 0.9 stays 0.9.
    await TextZoom.set({ value: Math.min(value, 1) });
  });
