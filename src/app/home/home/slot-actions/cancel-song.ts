import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { Edition } from '../../../core/edition';
import { reasonOf } from '../../../core/http/backend';
import { isOn } from '../../../core/is-on';
import { Dialogs } from '../../../core/overlays/dialogs';
import { Guest } from '../../../core/user/guest';
import { OutletQueue } from '../../../shared/outlet/outlet-queue';
import { showsSoon } from '../../../shared/outlet/shows-soon';
import { StageEntry } from '../../../shared/outlet/stage-entry';
import { lossOf } from './loss';
import { injectQueueRequest } from './queue-request';

/** Takes the guest's own song out of the queue, once they know what is lost with it. */
export function injectCancelSong() {
  const dialogs = inject(Dialogs);
  const guest = inject(Guest);
  const isChina = inject(Edition).is('china');
  const queue = inject(OutletQueue);
  const request = injectQueueRequest();
  const translate = inject(TranslateService);

  /** In the China edition, both singers of a duet may cancel it. */
  const isOwn = ({ performers }: StageEntry) =>
    (isChina ? performers : performers.slice(0, 1)).some(({ uid }) => uid === guest.uid());

  const isGone = ({ key }: StageEntry) =>
    showsSoon(queue.entries.pipe(map((entries) => !entries.some((entry) => entry.key === key))));

  return async (entry: StageEntry): Promise<void> => {
    const loss = lossOf(entry, isOn(guest.country().refundSong));
    const text = `${translate.instant('swal.Do you want to give up')}\n*${translate.instant(loss)}`;
    const words = { title: 'home2.Cancel song', text, yes: 'home2.Cancel song', no: 'home2.Keep it' };
    if (!(await dialogs.confirm({ icon: 'warning', ...words }))) return;
    if (!isOwn(entry)) return dialogs.message({ icon: 'error', text: 'swal.You are not the one' });

    const outcome = isChina
      ? await request('/user/cancelSong', { key: entry.key })
      : await request('/user/cancelSongQueueing', { firebase_key: entry.key });
    if (outcome.is === 'accepted' || (outcome.is === 'lost' && (await isGone(entry))))
      dialogs.toast({ message: 'swal.Song cancelled', icon: 'checkmark-circle' });
    else void dialogs.message({ icon: 'error', title: reasonOf(outcome) });
  };
}
