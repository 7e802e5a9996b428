import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Edition } from '../../../core/edition';
import { Dialogs } from '../../../core/overlays/dialogs';
import { accepted } from '../../../core/http/api-reply';
import { isOn } from '../../../core/is-on';
import { StageEntry } from '../../../shared/outlet/stage-entry';
import { Guest } from '../guest';
import { lossOf } from './loss';
import { injectQueueRequest } from './queue-request';

/** Takes the guest's own song out of the queue, once they know what is lost with it. */
export function injectCancelSong() {
  const dialogs = inject(Dialogs);
  const guest = inject(Guest);
  const isChina = inject(Edition).is('china');
  const request = injectQueueRequest();
  const translate = inject(TranslateService);

  /** In the China edition, both singers of a duet may cancel it. */
  const isOwn = ({ performers }: StageEntry) =>
    (isChina ? performers : performers.slice(0, 1)).some(({ uid }) => uid === guest.uid());

  return async (entry: StageEntry): Promise<void> => {
    const loss = lossOf(entry, isOn(guest.country().refundSong));
    const text = `${translate.instant('swal.Do you want to give up')}\n*${translate.instant(loss)}`;
    if (!(await dialogs.confirm({ icon: 'warning', title: 'swal.Confirmation', text }))) return;
    if (!isOwn(entry)) return dialogs.message({ icon: 'error', text: 'swal.You are not the one' });
    if (!isChina) return void (await request('/user/cancelSongQueueing', { firebase_key: entry.key }));

    const reply = await request('/user/cancelSong', { key: entry.key });
    if (!reply) return;
    const done = reply.success === undefined || accepted(reply);
    void dialogs.message(
      done
        ? { icon: 'success', text: 'swal.Song cancelled' }
        : { icon: 'error', title: 'swal.Something Went Wrong' },
    );
  };
}
