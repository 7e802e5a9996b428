interface Shell {
  isNativePlatform?(): boolean;
  getPlatform?(): string;
}

/** The phone's shell puts this in place before any script runs, so asking it loads no plugin code. */
const shell = () => (globalThis as { Capacitor?: Shell }).Capacitor;

export type Platform = 'ios' | 'android' | 'web';

/** Whether the app runs as an installed app, not in a browser. */
export const isNative = (): boolean => shell()?.isNativePlatform?.() ?? false;

export const platformName = (): Platform => (shell()?.getPlatform?.() ?? 'web') as Platform;

/** For what is nice to have: a browser does without, and so does a phone that refuses. */
export async function onPhone(act: () => Promise<unknown>): Promise<void> {
  if (isNative()) await act().catch((error) => console.warn('The phone refused', error));
}
