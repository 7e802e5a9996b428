/** What the QR codes say that guests find at an outlet, or get from a friend. */
export type ScannedCode =
  { type: 'outlet'; outlet_id: unknown } | { type: 'referralCode'; short_id: unknown };

/** Undefined for a code that is not ours. */
export function readCode(text: string): ScannedCode | undefined {
  try {
    const code = JSON.parse(text) as ScannedCode | null;
    return code?.type === 'outlet' || code?.type === 'referralCode' ? code : undefined;
  } catch {
    return undefined;
  }
}
