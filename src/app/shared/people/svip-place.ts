import { Injectable, computed, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { ChinaUserInfo, SvipLevel } from '../../core/records/user';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Guest } from '../../core/user/guest';
import { Standing } from './standing';

const daysOfGrace = 30;

/** Where a guest stands among the SVIPs. */
export interface SvipPlace {
  level: number;
  badge?: string;
  /** Gems towards the next level, and how many it takes, once that is known. */
  gathered: number;
  goal?: number;
  isTop: boolean;
  /** What it takes to keep the level. */
  maintain?: number;
  /** The level's end, and until when it can be kept after that; undefined for one without end. */
  expiry?: number;
  keptUntil?: number;
  /** What a package would do. */
  keepsWith(gems: number): boolean;
  reachesNextWith(gems: number): boolean;
}

/** The sum of the international edition counts from the level's start. */
export function svipPlace(user: ChinaUserInfo, now: number): SvipPlace {
  const { svip_level: level = 0, svip_total_kgem: total = 0, svip_next_level_kgem: goal } = user;
  const { svip_maintain_kgem: maintain } = user;
  const expiry = momentOf(user.svip_expiry);
  const keptUntil = keptFrom(expiry);
  const isTop = !!user.svip_max_level;
  const mayKeep = level > 0 && (keptUntil ?? 0) > now;
  const { svip_maintain_kgem: least = 0, svip_current_level_kgem: most = 0 } = user;
  return {
    level,
    badge: user.svip_badge,
    gathered: total,
    goal,
    isTop,
    maintain,
    expiry,
    keptUntil,
    keepsWith: (gems) => mayKeep && gems + total >= least && gems + total <= most,
    reachesNextWith: (gems) => mayKeep && !isTop && goal !== undefined && gems + total >= goal,
  };
}

/** That of the China edition counts from zero. */
export function chinaSvipPlace({ svip = {} }: ChinaUserInfo, levels: SvipLevel[], now: number): SvipPlace {
  const { svip_level: level = 0, svip_total_kgem: total = 0, maintain } = svip;
  const expiry = momentOf(svip.svip_expiry);
  const current = levels.find((entry) => entry.level === level);
  const next = levels.find((entry) => entry.level === level + 1);
  const from = current?.kgem_from ?? 0;
  const keptUntil = keptFrom(expiry);
  const badge = svip.svip_badge ?? current?.svip_badge;
  return {
    level,
    badge,
    isTop: levels.length - 1 === level,
    maintain: current?.maintain,
    expiry,
    keptUntil,
    gathered: Math.max(0, total - from),
    goal: next ? next.kgem_from - from : current?.maintain,
    keepsWith: (gems) =>
      level > 0 && maintain !== undefined && gems + total >= maintain && (keptUntil ?? 0) > now,
    reachesNextWith: () => false,
  };
}

/** China writes it as a date. */
function momentOf(expiry?: number | string): number | undefined {
  return expiry == null ? undefined : new Date(expiry).getTime();
}

/** The same clock time, so many days later. */
function keptFrom(expiry: number | undefined): number | undefined {
  if (expiry === undefined) return undefined;
  const moment = new Date(expiry);
  return moment.setDate(moment.getDate() + daysOfGrace);
}

/** The guest's own place. */
@Injectable({ providedIn: 'root' })
export class OwnSvip {
  private readonly edition = inject(Edition);
  private readonly user = inject(Guest).user;
  private readonly ofChina = inject(ChinaDataService).userSVIP.signal;
  private readonly levels = inject(Standing).svipLevels;

  readonly place = computed(() =>
    this.edition.is('china')
      ? chinaSvipPlace({ svip: this.ofChina() }, this.levels(), Date.now())
      : svipPlace(this.user(), Date.now()),
  );
}
