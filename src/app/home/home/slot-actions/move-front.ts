import { inject } from '@angular/core';
import { Dialogs } from '../../../core/overlays/dialogs';
import { reasonOf } from '../../../core/http/backend';
import { StageEntry } from '../../../shared/outlet/stage-entry';
import { HomeQueue } from '../queue/home-queue';
import { injectQueueRequest } from './queue-request';

/** Lets a queued song change places with the next one to be sung. International edition. */
export function injectMoveFront() {
  const dialogs = inject(Dialogs);
  const queue = inject(HomeQueue);
  const request = injectQueueRequest();

  return async ({ key }: StageEntry): Promise<void> => {
    const question = { title: 'home2.Song rearrange1', text: 'home2.Song rearrange2' };
    if (!(await dialogs.confirm({ icon: 'warning', yes: 'home2.Cut Queue', ...question }))) return;
    // The queue may have moved while the question stood open.
    const rows = queue.rows();
    const next = rows.find(({ first }) => first)?.entry;
    if (!next || !rows.some(({ entry, first }) => entry.key === key && !first)) return;
    const outcome = await request('/user/swapSongs', { swapSongKey: key, targetSongKey: next.key });
    const isNext = () => queue.rows().some(({ entry, first }) => first && entry.key === key);
    if (outcome.is === 'accepted' || isNext())
      void dialogs.message({
        icon: 'success',
        title: 'home2.Song rearrange3',
        text: 'home2.Song rearrange4',
      });
    else void dialogs.message({ icon: 'error', title: reasonOf(outcome) });
  };
}
