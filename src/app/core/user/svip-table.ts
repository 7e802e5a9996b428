import { Injectable, inject } from '@angular/core';
import { Observable, filter, map, switchMap, tap } from 'rxjs';
import { change } from '../held';
import { isOff } from '../is-on';
import { RealtimeDatabase } from '../realtime/database';
import { DatabasePath, dbPath } from '../realtime/database-path';
import { Switch } from '../records/settings';
import { soundRecords } from '../records/sound-records';
import { SvipLevel, SvipReward } from '../records/user';
import { DataService } from '../session/data.service';
import { deriveSvipFields, markAchieved } from './levels';
import { ResultPages } from '../navigation/result-pages';

/** What the backend writes when the user's SVIP level changes. */
interface SvipTrigger {
  seen: Switch;
  level: number;
  currentPoint: number;
  expiryTime: number;
}

@Injectable({ providedIn: 'root' })
export class SvipTable {
  private readonly data = inject(DataService);
  private readonly database = inject(RealtimeDatabase);
  private readonly pages = inject(ResultPages);

  /** Keeps the country's SVIP table and the user's place in it, and shows a new level once. */
  follow(uid: string, country: string): Observable<unknown> {
    const trigger = dbPath('users', uid, 'new_sviptrigger');
    return this.database.children<SvipLevel>(dbPath('countries', country, 'new_svip')).pipe(
      map((levels) =>
        soundRecords<SvipLevel>(
          levels.map(({ value }) => value),
          'level',
          'kgem_from',
        )
          .map((level) => ({ ...level, items: soundRecords<SvipReward>(level.items, 'name') }))
          .sort((a, b) => a.kgem_from - b.kgem_from),
      ),
      filter((table) => table.length > 0),
      tap((table) => {
        const { userInfo } = this.data;
        change(userInfo, (user) => ({ ...user, ...deriveSvipFields(user.svip_level, table) }));
        // Limits and benefits are read there also by those whose level it lacks.
        this.data.updateSvip(markAchieved(table, userInfo.value.svip_level));
      }),
      switchMap((table) =>
        this.database.value<SvipTrigger>(trigger).pipe(
          tap((change) => {
            if (change && isOff(change.seen)) this.reach(change, table, trigger);
          }),
        ),
      ),
    );
  }

  /** A level that the table lacks changes nothing but its end. */
  private reach({ level, currentPoint, expiryTime }: SvipTrigger, table: SvipLevel[], trigger: DatabasePath) {
    void this.database.remove(trigger);
    const fields = deriveSvipFields(level, table);
    this.data.changeUser({
      svip_expiry: expiryTime,
      ...(fields && { svip_level: level, svip_total_kgem: currentPoint, ...fields }),
    });
    if (!fields) return;
    this.data.updateSvip(markAchieved(table, level));
    void this.pages.open('topup-level');
  }
}
