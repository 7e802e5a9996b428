import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { ResultPages } from '../../core/navigation/result-pages';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { onEach } from '../../core/realtime/on-each';
import { UnseenRecords } from '../../core/user/unseen-records';
import { LevelUps } from './level-ups';

/** Beside `data`, which nobody needs here. */
type Detail = ApiReply & { singer?: { type?: string }[] };

/** Shows each song that the guest has sung how it went, once, and the level that it may have brought. */
@Injectable()
export class PerformanceResults {
  private readonly backend = inject(Backend);
  private readonly database = inject(RealtimeDatabase);
  private readonly levels = inject(LevelUps);
  private readonly pages = inject(ResultPages);
  private readonly records = inject(UnseenRecords);

  follow(uid: string): Observable<unknown> {
    return this.records
      .at(dbPath('users', uid, 'resultHistory'), { where: ['seen', false] })
      .pipe(onEach(({ key }) => void this.show(uid, key)));
  }

  private async show(uid: string, key: string): Promise<void> {
    const result = dbPath('users', uid, 'resultHistory', key);
    const asked = { uid, firebase_key: key };
    const detail = await this.backend.send<Detail>('/api/getsonghistorydetial', asked, {
      verdict: 'ignored',
    });
    const type = detail.is === 'accepted' ? detail.reply.singer?.[0]?.type : undefined;
    const isOpen = type && (await this.pages.open('history-perform', { key, uid, type }, { kind: 'song' }));
    if (isOpen) await this.database.set(dbPath('users', uid, 'resultHistory', key, 'seen'), true);
    // It comes again with the next visit.
    else this.records.forget(result);
    // How the song went comes first, and the level that it has brought after that.
    void this.levels.show();
  }
}
