const DIGITS = '-0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ_abcdefghijklmnopqrstuvwxyz';

let lastTime = 0;
let countInTime = 0;

/** A new key that sorts after all keys generated before it. */
export function pushKey(): string {
  const now = Math.max(Date.now(), lastTime);
  countInTime = now === lastTime ? countInTime + 1 : 0;
  lastTime = now;
  return inDigits(now, 8) + inDigits(countInTime, 4) + inDigits(Math.floor(Math.random() * 64 ** 8), 8);
}

function inDigits(number: number, length: number): string {
  return length === 0 ? '' : inDigits(Math.floor(number / 64), length - 1) + DIGITS[number % 64];
}
