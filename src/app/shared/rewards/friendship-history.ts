import { storedRecord } from '../../device/storage';

type History = Record<string, Record<string, number>>;

/** By guest and friend: until when the two count as having met, since they opened a chest together. */
const history = storedRecord<History>('K_FRIENDSHIP_HISTORY', {});

/** When the house's next day begins. */
export function nextSixAM(now = new Date()): number {
  const six = new Date(now);
  six.setHours(6, 0, 0, 0);
  if (now.getHours() >= 6) six.setDate(six.getDate() + 1);
  return six.getTime();
}

export function haveMet(uid: string, friend: string, now = Date.now()): boolean {
  return (history.read()[uid]?.[friend] ?? 0) > now;
}

/** Further chests of the two need no scan until the next day. */
export function rememberMeeting(uid: string, friend: string): void {
  const all = history.read();
  history.write({ ...all, [uid]: { ...all[uid], [friend]: nextSixAM() } });
}
