import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EMPTY, filter, map, switchMap, take } from 'rxjs';
import { Edition } from '../core/edition';
import { LiveValues } from '../core/realtime/live-values';
import { Here } from '../core/session/here';
import { SeatRecord, noTable, tableAt } from '../shared/outlet/seat-record';

/** Where the guest sits today, as the others read it beside their words. China's phones do not tell. */
@Injectable()
export class TableHere {
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly live = inject(LiveValues);

  /** Empty without a table. */
  readonly name = toSignal(
    this.edition.is('china')
      ? EMPTY
      : this.edition.user.pipe(
          filter(({ uid }) => !!uid),
          take(1),
          switchMap(({ uid = '' }) => this.live.at<SeatRecord>('tableAssign', uid)),
          map((seat) => tableAt(seat, this.here.location, Date.now())),
          map((table) => (table === noTable ? '' : table)),
        ),
    { initialValue: '' },
  );
}
