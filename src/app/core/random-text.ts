const characters = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz';

/** Digits and letters, each as likely as any other. */
export function randomText(length: number): string {
  const drawn = crypto.getRandomValues(new Uint32Array(length));
  return Array.from(drawn, (number) => characters[number % characters.length]).join('');
}
