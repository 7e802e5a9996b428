import { Injectable, computed, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { ChinaUserInfo, SvipLevel } from '../../core/records/user';
import { Guest } from '../../core/user/guest';
import { Standing } from '../../shared/people/standing';

const grace = 30 * 86_400_000;

/** Where a guest stands among the SVIPs, as far as the shop tells. */
export interface SvipPlace {
  level: number;
  badge?: string;
  /** Gems towards the next level, and how many it takes. */
  gathered: number;
  goal: number;
  isTop: boolean;
  /** Until when the level can be kept. */
  keptUntil: number;
  /** What a package would do. */
  keepsWith(gems: number): boolean;
  reachesNextWith(gems: number): boolean;
}

/** The sum of the international edition counts from the level's start. */
export function svipPlace(user: ChinaUserInfo, now: number): SvipPlace {
  const { svip_level: level = 0, svip_total_kgem: total = 0, svip_next_level_kgem: goal = 0 } = user;
  const keptUntil = (user.svip_expiry ?? 0) + grace;
  const isTop = !!user.svip_max_level;
  const mayKeep = level > 0 && keptUntil > now;
  const { svip_maintain_kgem: least = 0, svip_current_level_kgem: most = 0 } = user;
  return {
    ...{ level, badge: user.svip_badge, gathered: total, goal, isTop, keptUntil },
    keepsWith: (gems) => mayKeep && gems + total >= least && gems + total <= most,
    reachesNextWith: (gems) => mayKeep && !isTop && gems + total >= goal,
  };
}

/** That of the China edition counts from zero. */
export function chinaSvipPlace({ svip = {} }: ChinaUserInfo, levels: SvipLevel[], now: number): SvipPlace {
  const { svip_level: level = 0, svip_total_kgem: total = 0, svip_expiry = 0, maintain } = svip;
  const current = levels.find((entry) => entry.level === level);
  const next = levels.find((entry) => entry.level === level + 1);
  const from = current?.kgem_from ?? 0;
  const keptUntil = svip_expiry + grace;
  return {
    ...{ level, badge: current?.decoration?.svip_badge ?? current?.svip_badge, isTop: !next, keptUntil },
    gathered: Math.max(0, total - from),
    goal: next ? next.kgem_from - from : (current?.maintain ?? 0),
    keepsWith: (gems) => level > 0 && maintain !== undefined && gems + total >= maintain && keptUntil > now,
    reachesNextWith: () => false,
  };
}

@Injectable()
export class ShopSvip {
  private readonly edition = inject(Edition);
  private readonly user = inject(Guest).user;
  private readonly levels = inject(Standing).svipLevels;

  readonly place = computed(() =>
    this.edition.is('china')
      ? chinaSvipPlace(this.user(), this.levels(), Date.now())
      : svipPlace(this.user(), Date.now()),
  );
}
