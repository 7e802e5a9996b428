import { DayAge, dayAge } from '../../core/days';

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
const groups: Record<DayAge, string> = {
  today: 'Today',
  yesterday: 'Yesterday',
  week: 'This Week',
  older: 'Earlier',
};

/** The newest first, each group where its first notice stands. */
export function grouped(notices: NotificationItem[], now: number): NotificationGroup[] {
  const found = new Map<string, NotificationItem[]>();
  for (const notice of [...notices].sort((a, b) => b.date - a.date)) {
    const label = groups[dayAge(notice.date, now)];
    found.set(label, [...(found.get(label) ?? []), notice]);
  }
  return [...found].map(([label, records]) => ({ label, records }));
}
