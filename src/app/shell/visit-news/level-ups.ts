import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { Backend } from '../../core/http/backend';
import { isOn } from '../../core/is-on';
import { ResultPages } from '../../core/navigation/result-pages';
import { oneAtATime } from '../../core/one-at-a-time';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { UserLevelEntry } from '../../core/records/user';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { deriveUserLevelFields, levelsInOrder } from '../../core/user/levels';

/** What the backend writes when a song has lifted the guest's level; its page marks it as seen. */
interface LevelUp {
  seen: boolean;
  level: number;
  currentPoint: number;
  expiryTime: number;
}

/** New user levels of the international edition. A socket's frame may announce the same one. */
@Injectable({ providedIn: 'root' })
export class LevelUps {
  private readonly backend = inject(Backend);
  private readonly data = inject(DataService);
  private readonly database = inject(RealtimeDatabase);
  private readonly here = inject(Here);
  private readonly pages = inject(ResultPages);

  /** Opens the page of a level that the guest has not seen yet. Several songs may have ended meanwhile. */
  readonly show = oneAtATime(async () => {
    const { country } = this.here;
    const asked = this.backend.refresh<UserLevelEntry[]>('/api/getUserLevelLibrary', { country });
    const levels = await firstValueFrom(asked, { defaultValue: [] });
    const library = levelsInOrder(levels);
    const reached = library.length ? await this.latest() : null;
    if (!reached || isOn(reached.seen)) return;
    const fields = deriveUserLevelFields(reached.level, library);
    if (!fields) return;
    this.data.changeUser({
      user_level: reached.level,
      user_level_total_kpoint: reached.currentPoint,
      user_level_expiry: reached.expiryTime,
      ...fields,
    });
    await this.pages.open('sing-level', undefined, { isDue: () => this.isUnseen() });
  });

  async isUnseen(): Promise<boolean> {
    return !isOn((await this.latest())?.seen);
  }

  private latest(): Promise<LevelUp | null> {
    const { uid = '' } = this.data.userInfo.value;
    return firstValueFrom(this.database.value<LevelUp>(dbPath('users', uid, 'new_userleveltrigger')));
  }
}
