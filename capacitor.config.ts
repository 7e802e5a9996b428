import type { CapacitorConfig } from '@capacitor/cli';

const config: CapacitorConfig = {
  appId: 'com.karvio.app',
  appName: 'KARVIO',
  webDir: 'www',
  backgroundColor: '#0b0912',
  plugins: {
    // The app takes it away when it has something to show.
    SplashScreen: { launchAutoHide: false },
    // As index.html has it: known from the start, nothing jumps.
    SystemBars: { initialViewportFitValueHint: 'cover' },
    // While the app is open, it shows by itself what has come.
    FirebaseMessaging: { presentationOptions: [] },
    LiveUpdate: {
      // The PEM key that bundles are signed for. An app built without it refuses every bundle.
      publicKey: process.env['LIVE_UPDATE_PUBLIC_KEY'] ?? '',
      readyTimeout: 10_000,
      autoBlockRolledBackBundles: true,
    },
  },
};

export default config;
