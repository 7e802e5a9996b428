import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { answerOf } from '../../core/http/backend';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Here } from '../../core/session/here';
import { Singing } from '../../core/session/singing';
import { Guest } from '../../core/user/guest';
import { OutletQueue } from './outlet-queue';

/** Ends the visit, once the guest has said yes. */
@Injectable({ providedIn: 'root' })
export class LeaveOutlet {
  private readonly dialogs = inject(Dialogs);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  private readonly places = inject(Places);
  private readonly queue = inject(OutletQueue);
  private readonly singing = inject(Singing);
  private readonly translate = inject(TranslateService);

  /** Once for all taps: the queue may take a moment to tell of a song. */
  readonly ask = oneAtATime(async () => {
    const name = this.here.outlet()?.name ?? '';
    const lines = [await this.translate.getAsync('swal.Are you sure to leave', { name })];
    if (await this.hasSong()) lines.push(await this.translate.getAsync('swal.Your song stays in the queue'));
    const isSure = await this.dialogs.confirm({
      icon: 'warning',
      title: 'swal.Leave Branch',
      text: lines.join('\n'),
      yes: 'swal.Leave Branch',
    });
    if (isSure) await this.places.leaveFor('landing');
  });

  /** One that has begun does not stay. A queue that does not come at once holds up no question. */
  private async hasSong(): Promise<boolean> {
    const entries = await answerOf(this.queue.entries, 1000).catch(() => []);
    const waiting = this.singing.isCalled.value ? entries : entries.slice(1);
    return waiting.some(({ performers }) => performers.some(({ uid }) => uid === this.guest.uid()));
  }
}
