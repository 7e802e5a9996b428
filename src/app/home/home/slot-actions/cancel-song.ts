/*
 * Takes a song out of the queue in a fixed order: the guest confirms the loss, the entry is
 * checked again, and only then does the request of the edition go out. If the answer is lost, the
 * live queue decides whether the song counts as cancelled.
 */
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { Edition } from '../../../core/edition';
import { Backend, reasonOf } from '../../../core/http/backend';
import { isOn } from '../../../core/is-on';
import { Dialogs } from '../../../core/overlays/dialogs';
import { Guest } from '../../../core/user/guest';
import { OutletQueue } from '../../../shared/outlet/outlet-queue';
import { showsSoon } from '../../../shared/outlet/shows-soon';
import { StageEntry } from '../../../shared/outlet/stage-entry';
import { waitsNoMore } from '../../../shared/outlet/waits-no-more';
import { HomeQueue } from '../queue/home-queue';
import { lossOf } from './loss';

/**
 * The const assertion keeps 'optional' a literal type instead of widening it to string.
 */
const ofQueue = { here: true, verdict: 'optional' } as const;

/** Takes the guest's own song out of the queue, once they know what is lost with it. */
@Injectable()
export class CancelSong {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly guest = inject(Guest);
  private readonly home = inject(HomeQueue);
  private readonly isChina = inject(Edition).is('china');
  private readonly queue = inject(OutletQueue);
  private readonly translate = inject(TranslateService);

  async cancel(entry: StageEntry): Promise<void> {
    const loss = lossOf(entry, isOn(this.guest.country().refundSong));
    const text = `${this.translate.instant('swal.Do you want to give up')}\n*${this.translate.instant(loss)}`;
    const words = { title: 'home2.Cancel song', text, yes: 'home2.Cancel song', no: 'home2.Keep it' };
    // Ties the question to the entry's wait, as the song may leave the queue while the guest is
    // still deciding.
    const until = waitsNoMore(this.queue.entries, entry.key);
    if (!(await this.dialogs.confirm({ icon: 'warning', grave: true, until, ...words }))) return;
    // Asked again after the dialog, because the queue moves on meanwhile. A song that no longer
    // waits needs no message.
    if (!this.home.waits(entry)) return;
    if (!this.isOwn(entry)) return this.dialogs.message({ icon: 'error', text: 'swal.You are not the one' });

    const outcome = await (this.isChina
      ? this.backend.send('/user/cancelSong', { key: entry.key }, ofQueue)
      : this.backend.send('/user/cancelSongQueueing', { firebase_key: entry.key }, ofQueue));
    // The queue is consulted only for a lost answer; a refusal goes straight to its reason.
    if (outcome.is === 'accepted' || (outcome.is === 'lost' && (await this.isGone(entry))))
      this.dialogs.toast({ message: 'swal.Song cancelled', icon: 'checkmark-circle' });
    else void this.dialogs.message({ icon: 'error', title: reasonOf(outcome) });
  }

  /** In the China edition, both singers of a duet may cancel it. */
  private isOwn({ performers }: StageEntry): boolean {
    // For a duet of A and B, B passes in the China edition, while elsewhere only A does. Without
    // performers nobody passes.
    return (this.isChina ? performers : performers.slice(0, 1)).some(({ uid }) => uid === this.guest.uid());
  }

  /**
   * Goes by the key alone, looking for it in the entries as they change.
   */
  private isGone({ key }: StageEntry): Promise<boolean> {
    return showsSoon(this.queue.entries.pipe(map((entries) => !entries.some((entry) => entry.key === key))));
  }
}
