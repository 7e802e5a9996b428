/*
 * Compares each queue of the outlet with the one before it and looks among the entries that have
 * gone from its front for a turn the guest should have begun. Such an entry is held back for a
 * while, then the backend is asked for its result. If there is none, a dialog says that the turn
 * has passed and offers to book the song again. What counts as begun is kept by GuestOnStage, so
 * both must belong to the same visit.
 */
import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { EMPTY, Observable, catchError, concatMap, filter, map, pairwise, switchMap, timer } from 'rxjs';
import { Edition } from '../../core/edition';
import { noneIfRefused } from '../../core/http/backend';
import { Places } from '../../core/navigation/places';
import { Dialogs } from '../../core/overlays/dialogs';
import { leaveOverlays } from '../../core/overlays/overlay';
import { Guest } from '../../core/user/guest';
import { Results } from '../../results/history-perform/results';
import { OutletQueue } from '../../shared/outlet/outlet-queue';
import { addressOf } from '../../shared/outlet/slot-kinds';
import { SongWords } from '../../shared/outlet/song-words';
import { StageEntry } from '../../shared/outlet/stage-entry';
import { GuestOnStage } from './guest-on-stage';
import { stageRights } from './stage-rights';

/** By then the backend knows whether the song was sung: on another phone of the guest, perhaps. */
const patienceMs = 3_000;

/** Tells of a turn that went by without START, as it does while the phone sleeps in a pocket. */
@Injectable()
export class MissedTurns {
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly places = inject(Places);
  private readonly results = inject(Results);
  private readonly stage = inject(GuestOnStage);
  private readonly translate = inject(TranslateService);
  private readonly words = inject(SongWords);

  constructor() {
    // The first queue has nothing to be compared with and tells of no turn. A change of the queue
    // yields one missed entry at most, the earliest. concatMap lets a check finish before the next
    // one starts, so a second missed turn does not cancel the first.
    inject(OutletQueue)
      .entries.pipe(
        pairwise(),
        map(([before, now]) => passedOf(before, now).find((entry) => this.isMissed(entry))),
        filter((entry) => entry !== undefined),
        concatMap((entry) => this.unsung(entry)),
        takeUntilDestroyed(),
      )
      .subscribe((entry) => void this.tell(entry));
  }

  private isMissed(entry: StageEntry): boolean {
    const settings = this.edition.store.outletSettings.value;
    const { calls } = stageRights(entry, this.guest.uid() ?? '', settings, this.edition.is('china'));
    // A song that the guest started or gave up on this phone is in begun and is not reported.
    return calls && !this.stage.begun.has(entry.key);
  }

  private unsung(entry: StageEntry): Observable<StageEntry> {
    // Emits the entry only if no result is found. An error is caught in here, so it ends this one
    // check silently and the queue is still followed.
    return timer(patienceMs).pipe(
      switchMap(() => this.results.load({ key: entry.key, uid: this.guest.uid() })),
      noneIfRefused(),
      filter((result) => !result),
      map(() => entry),
      catchError(() => EMPTY),
    );
  }

  private async tell(entry: StageEntry): Promise<void> {
    const song = this.words.title(entry);
    const again = await this.dialogs.confirm({
      icon: 'info',
      title: 'tabs.Your turn has passed',
      text: await this.translate.getAsync('tabs.Nobody pressed START', { song }),
      yes: 'tabs.Book it again',
      no: 'ui.Close',
    });
    if (!again) return;
    const { song: songpath, songName, singerName } = entry;
    const address = addressOf('song', this.edition.name);
    // An older question would lie over the page, and book another song.
    await leaveOverlays();
    await this.places.open('song-queue2', { songpath, ...address, songName, singerName });
  }
}

/** What has been on stage meanwhile; what somebody gives up further down has not. */
export function passedOf(before: StageEntry[], now: StageEntry[]): StageEntry[] {
  // The first old entry that is still queued marks the border. From abcd to dxy that is d at index
  // 3, so a, b and c have passed; from abc to ac it is a at 0, so nothing has.
  const next = before.findIndex(({ key }) => now.some((entry) => entry.key === key));
  // With no old entry left, all of them have passed.
  return next < 0 ? before : before.slice(0, next);
}
