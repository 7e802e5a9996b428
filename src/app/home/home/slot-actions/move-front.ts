/*
 * Asks the guest, then has the backend swap the tapped song with the one marked first in the
 * queue. The rows are read three times at most: after the yes, to pick the partner, and again
 * after an answer that was not accepted, to see whether the swap happened all the same.
 */
import { Injectable, inject } from '@angular/core';
import { Dialogs } from '../../../core/overlays/dialogs';
import { Backend, reasonOf } from '../../../core/http/backend';
import { OutletQueue } from '../../../shared/outlet/outlet-queue';
import { StageEntry } from '../../../shared/outlet/stage-entry';
import { waitsNoMore } from '../../../shared/outlet/waits-no-more';
import { HomeQueue } from '../queue/home-queue';

/** Lets a queued song change places with the next one to be sung. International edition. */
@Injectable()
export class MoveFront {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly outlet = inject(OutletQueue);
  private readonly queue = inject(HomeQueue);

  async move({ key }: StageEntry): Promise<void> {
    const question = { title: 'home2.Song rearrange1', text: 'home2.Song rearrange2' };
    const until = waitsNoMore(this.outlet.entries, key);
    if (!(await this.dialogs.confirm({ icon: 'warning', yes: 'home2.Cut Queue', until, ...question })))
      return;
    // The queue may have moved while the question stood open.
    const rows = this.queue.rows();
    const next = rows.find(({ first }) => first)?.entry;
    // Ends without a request when the queue is empty, the song has left it, or the song is itself
    // first by now.
    if (!next || !rows.some(({ entry, first }) => entry.key === key && !first)) return;
    const songs = { swapSongKey: key, targetSongKey: next.key };
    const outcome = await this.backend.send('/user/swapSongs', songs, { here: true, verdict: 'optional' });
    // It is a function so that the rows are read after the answer. A swap that was made although
    // its reply got lost is thus still told as a success.
    const isNext = () => this.queue.rows().some(({ entry, first }) => first && entry.key === key);
    if (outcome.is === 'accepted' || isNext())
      void this.dialogs.message({
        icon: 'success',
        title: 'home2.Song rearrange3',
        text: 'home2.Song rearrange4',
      });
    else void this.dialogs.message({ icon: 'error', title: reasonOf(outcome) });
  }
}
