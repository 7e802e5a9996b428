import { Injectable, inject } from '@angular/core';
import { Observable, filter, tap } from 'rxjs';
import { answerOf } from '../../core/http/backend';
import { Sheets } from '../../core/overlays/sheets';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { Here } from '../../core/session/here';
import { UserLoader } from '../../core/user/user-loader';
import { PopUps } from '../../shared/outlet/pop-ups';

const sheet = () => import('../../shared/rewards/welcome-gift').then((m) => m.WelcomeGift);

/** The gems that the backend has granted a new guest of the country. Their record goes when the guest takes them. */
@Injectable()
export class WelcomeGifts {
  private readonly database = inject(RealtimeDatabase);
  private readonly here = inject(Here);
  private readonly popUps = inject(PopUps);
  private readonly sheets = inject(Sheets);
  private readonly user = inject(UserLoader);

  follow(uid: string): Observable<unknown> {
    const gift = dbPath('users', uid, 'bonuspoint', this.here.country);
    return this.database.value<number>(gift).pipe(
      filter((gems) => gems !== null),
      tap(() =>
        this.popUps.add(async () => {
          // The guest may have taken it on another phone meanwhile.
          const gems = await this.database.get<number>(gift);
          const claim = () => answerOf(this.database.remove(gift));
          if (gems === null) return;
          await this.sheets.open(sheet, { gems, claim });
          // They were granted while the phone was still on its way into its room, where changes are told.
          this.user.loadUser(this.here.country);
        }, sheet),
      ),
    );
  }
}
