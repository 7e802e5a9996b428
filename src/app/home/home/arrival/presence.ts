import { DestroyRef, Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, switchMap } from 'rxjs';
import { Backend } from '../../../core/http/backend';
import { Rounds } from '../../../core/http/rounds';
import { LiveEventService } from '../../../core/realtime/live-event.service';
import { UserInfo } from '../../../core/records/user';
import { DataService } from '../../../core/session/data.service';
import { Here } from '../../../core/session/here';
import { GuestsHere } from '../../../shared/people/guests-here';
import { Incognito } from '../../../shared/people/incognito';

/** Shows the guest among those who are at the outlet, and the others to the guest. International edition. */
@Injectable()
export class Presence {
  private readonly backend = inject(Backend);
  private readonly data = inject(DataService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly guests = inject(GuestsHere);
  private readonly here = inject(Here);
  private readonly incognito = inject(Incognito);
  private readonly liveEvents = inject(LiveEventService);
  private readonly rounds = inject(Rounds);

  /** Again at every refresh, and when the account changes. */
  show(): void {
    this.rounds
      .each(() =>
        this.data.SSOuserInfo.pipe(
          switchMap(() => this.backend.refreshReply('/api/insertonlineuser', this.entry())),
        ),
      )
      .subscribe();
  }

  meetOthers(): void {
    const { location } = this.here;
    this.guests.meetOthers().pipe(takeUntilDestroyed(this.destroyRef)).subscribe();
    // Each new connection has to be told the topics.
    this.liveEvents.isConnected$.pipe(filter(Boolean), takeUntilDestroyed(this.destroyRef)).subscribe(() => {
      this.liveEvents.subscribe('OUTLET', `/karvio/outlet/${location}`);
      this.liveEvents.subscribe('MESSAGE', `/karvio/message/${location}`);
    });
  }

  /** The outlet counts towards the guest's home ground. */
  recordHomeGround({ svip_level, name, picture }: UserInfo): void {
    const record = { method: 'direct', svip_level, name, picture, multi_title: this.titles };
    void this.backend.send('/api/homeGroundRecord', record, { here: true });
  }

  private get titles() {
    return this.data.SSOuserInfo.value.title ?? [];
  }

  private entry() {
    return { ...this.incognito.record(), multi_title: this.titles };
  }
}
