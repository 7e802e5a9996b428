export type Impact = 'Light' | 'Medium' | 'Heavy';

/** A knock, then a vibration of so many milliseconds. A device that can't feels nothing and fails nothing. */
export async function haptic(impact: Impact, vibration: number): Promise<void> {
  const { Haptics, ImpactStyle } = await import('@capacitor/haptics');
  await Haptics.impact({ style: ImpactStyle[impact] }).catch(() => undefined);
  await Haptics.vibrate({ duration: vibration }).catch(() => undefined);
}
