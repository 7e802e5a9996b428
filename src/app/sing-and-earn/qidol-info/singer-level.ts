import { TextByLanguage } from '../../core/records/settings';
import { ChinaUserInfo, UserInfo, UserLevelEntry } from '../../core/records/user';

/** Where a singer stands between two levels. */
export interface SingerLevel {
  number: number;
  name?: string | TextByLanguage;
  badge?: string;
  /** Of the way to the next level, or of what keeps the top one. */
  points: number;
  span: number;
  /** What keeps the level, by when, and where that lies on the way, from 0 to 1. */
  keep?: { points: number; until?: Date; at: number };
  isTop: boolean;
  /** In percent. */
  bonus: number;
  extra: number;
  until?: Date;
  next?: { number: number; bonus: number; badge?: string };
}

const dateOf = (moment?: number | string) => (moment ? new Date(moment) : undefined);

/** The international record has it all ready. */
export function internationalLevel(user: UserInfo): SingerLevel {
  const { user_level: number = 0, user_level_next_level_kpoint: span = 0 } = user;
  const keep = user.user_level_maintain_kpoint ?? 0;
  const until = dateOf(user.user_level_expiry);
  return {
    number,
    name: user.user_level_name,
    badge: user.user_level_badge,
    points: Math.min(user.user_level_total_kpoint ?? 0, span),
    span,
    keep: number > 0 && span ? { points: keep, until, at: Math.min(keep / span, 1) } : undefined,
    isTop: user.user_level_max_level !== false,
    bonus: user.user_level_bonus ?? 0,
    extra: user.point_acculamtive ?? 0,
    until,
    next:
      user.user_level_max_level === false
        ? {
            number: number + 1,
            bonus: user.user_level_next_level_bonus ?? 0,
            badge: user.user_level_next_level_badge,
          }
        : undefined,
  };
}

/** China's counts from zero, and leaves the rest to the table of levels. */
export function chinaLevel(level: ChinaUserInfo['userlevel'] = {}, table: UserLevelEntry[]): SingerLevel {
  const { user_level: number = 0, userlevel_total_kpoint: total = 0 } = level;
  const current = table.find(({ tier }) => tier === number);
  const next = table.find(({ tier }) => tier === number + 1);
  const from = current?.kpoint_from ?? 0;
  const isTop = table.length - 1 === number;
  const until = dateOf(level.userlevel_expiry);
  return {
    number,
    badge: current?.badge,
    points: Math.max(total - from, 0),
    span: (isTop ? current?.maintain : next && next.kpoint_from - from) ?? 0,
    keep:
      number > 0 && !isTop
        ? { points: current?.maintain ?? 0, until: until && daysAfter(until, 30), at: 0.7 }
        : undefined,
    isTop,
    bonus: current ? current.bonus - 100 : 0,
    extra: level.point_acculamtive ?? 0,
    until,
    next: !isTop && next ? { number: next.tier, bonus: next.bonus - 100, badge: next.badge } : undefined,
  };
}

/** At the same time of day. */
function daysAfter(date: Date, days: number): Date {
  const later = new Date(date);
  later.setDate(later.getDate() + days);
  return later;
}
