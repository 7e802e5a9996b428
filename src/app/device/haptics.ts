export type Impact = 'Light' | 'Medium' | 'Heavy';

/** A knock under the finger. A device that can't gives none and fails nothing. */
export async function knock(impact: Impact): Promise<void> {
  const { Haptics, ImpactStyle } = await import('@capacitor/haptics');
  await Haptics.impact({ style: ImpactStyle[impact] }).catch(() => undefined);
}

/** A knock, then a vibration of so many milliseconds. */
export async function haptic(impact: Impact, vibration: number): Promise<void> {
  await knock(impact);
  const { Haptics } = await import('@capacitor/haptics');
  await Haptics.vibrate({ duration: vibration }).catch(() => undefined);
}
