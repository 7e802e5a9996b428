import { dayMs } from '../../core/days';

/** Something that the house tells the guest. */
export interface NotificationItem {
  no: number;
  type: string;
  /** In ms. */
  date: number;
  picture?: string;
  username?: string;
  /** Of a new follower. */
  userid2?: string;
  title?: string;
  /** For a "level up" the level. */
  description?: string;
  /** The page of an event. */
  url?: string;
  guildid?: number | string;
  guildname?: string;
  guildphoto?: string;
  guildrole?: string;
}

/** Stands in brackets before a title. */
export const kindNames: Record<string, string> = {
  news: 'profile2.News',
  system: 'chat-noti.System',
  event: 'chat-noti.Event',
  voucher: 'topup.Voucher',
};

export interface NotificationGroup {
  label: string;
  records: NotificationItem[];
}

/** How old notices are grouped, as the end of a translation key. */
export function ageGroup(date: number, now: number): string {
  if (new Date(date).toDateString() === new Date(now).toDateString()) return 'Today';
  const days = Math.ceil((now - date) / dayMs);
  if (days === 1) return 'Yesterday';
  return days >= 2 && days <= 6 ? 'This Week' : 'Earlier';
}

/** The newest first, each group where its first notice stands. */
export function grouped(notices: NotificationItem[], now: number): NotificationGroup[] {
  const groups = new Map<string, NotificationItem[]>();
  for (const notice of [...notices].sort((a, b) => b.date - a.date)) {
    const label = ageGroup(notice.date, now);
    groups.set(label, [...(groups.get(label) ?? []), notice]);
  }
  return [...groups].map(([label, records]) => ({ label, records }));
}
