/*
 * Reads the country's notice once and, if it is switched on, queues a sheet with it. The second
 * function handed to the queue loads the sheet's code and the picture. The guest's consent is kept
 * on the phone, and from then on the database is no longer asked.
 */
import { Injectable, inject } from '@angular/core';
import { EMPTY, Observable, defer, filter, take, tap } from 'rxjs';
import { isOn } from '../../core/is-on';
import { Sheets } from '../../core/overlays/sheets';
import { RealtimeDatabase } from '../../core/realtime/database';
import { Switch } from '../../core/records/settings';
import { Here } from '../../core/session/here';
import { pictureReady } from '../../device/picture';
import { storedText } from '../../device/storage';
import { PopUps } from '../../shared/outlet/pop-ups';

interface NoticeRecord {
  showNotice?: Switch;
  picture?: string;
  description?: string;
}

/** "false" once the guest has agreed. */
const storedNotice = storedText('kNotice');

const sheet = () => import('./notice-sheet').then((m) => m.NoticeSheet);

/** What the operators of a country tell every guest, until the guest has agreed to it. */
@Injectable()
export class CountryNotice {
  private readonly database = inject(RealtimeDatabase);
  private readonly here = inject(Here);
  private readonly popUps = inject(PopUps);
  private readonly sheets = inject(Sheets);

  follow(): Observable<unknown> {
    // Deferred so that the stored answer is read on subscribing, not when `follow` is called.
    return defer(() =>
      storedNotice.read() === 'false'
        ? EMPTY
        : this.database.value<NoticeRecord>(this.here.ofCountry('notice')).pipe(take(1)),
    ).pipe(
      filter((notice) => isOn(notice?.showNotice)),
      tap((notice) =>
        this.popUps.add(
          () => this.show(notice!),
          () => Promise.all([sheet(), pictureReady(notice!.picture)]),
        ),
      ),
    );
  }

  private async show({ picture = '', description = '' }: NoticeRecord): Promise<void> {
    // Only a truthy result counts as consent. If the sheet is closed without one, nothing is
    // stored and the notice comes again the next time it is followed.
    if (await this.sheets.open(sheet, { picture, description })) storedNotice.write('false');
  }
}
