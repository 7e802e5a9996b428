import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { mic } from 'ionicons/icons';
import { filter, map, pairwise } from 'rxjs';
import { Dialogs } from '../../core/overlays/dialogs';
import { Guest } from '../../core/user/guest';
import { haptic } from '../../device/haptics';
import { OutletQueue } from '../../shared/outlet/outlet-queue';
import { SongWords } from '../../shared/outlet/song-words';
import { StageEntry } from '../../shared/outlet/stage-entry';

/** Whoever sings along books nothing and presses no START: their phone tells when the song has its place, and its turn. */
@Injectable()
export class SingingAlong {
  private readonly dialogs = inject(Dialogs);
  private readonly queue = inject(OutletQueue);
  private readonly translate = inject(TranslateService);
  private readonly words = inject(SongWords);

  constructor() {
    const guest = inject(Guest);
    addIcons({ mic });
    this.queue.entries
      .pipe(
        pairwise(),
        map(([before, now]) => ({ news: newsAlong(before, now, guest.uid()), onStage: now[0] })),
        takeUntilDestroyed(),
      )
      .subscribe(({ news, onStage }) => {
        if (news === 'place') this.dialogs.done('swal.Youve joined the queue');
        if (news === 'turn') void this.call(onStage);
      });
  }

  private async call(entry: StageEntry): Promise<void> {
    void haptic('Heavy', 900);
    const words = { name: entry.performers[0].name, song: this.words.title(entry) };
    const message = await this.translate.getAsync("onstage.You're on with", words);
    const until = this.queue.entries.pipe(filter(([next]) => next?.key !== entry.key));
    // Any longer it would cover the way back.
    const lasts = 20_000;
    this.dialogs.toast({ message, icon: 'mic', color: 'primary', position: 'top', lasts, until });
  }
}

/** What a change of the queue brings to a guest who is not the first singer of a song. */
export function newsAlong(
  before: StageEntry[],
  now: StageEntry[],
  guest: string | undefined,
): 'turn' | 'place' | undefined {
  const isNew = ({ key }: StageEntry) => !before.some((entry) => entry.key === key);
  const along = now.filter(({ performers }) => performers.slice(1).some(({ uid }) => uid === guest));
  if (along[0] && along[0] === now[0] && now[0].key !== before[0]?.key) return 'turn';
  return along.some(isNew) ? 'place' : undefined;
}
