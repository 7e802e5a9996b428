import { textOf } from '../records/sound-records';

/** Whether a name has in it what the guest is looking for. Guests write their names: one that is no text has nothing. */
export function isNamed(name: unknown, keyword: string): boolean {
  return (textOf(name) ?? '').toLowerCase().includes(keyword.trim().toLowerCase());
}
