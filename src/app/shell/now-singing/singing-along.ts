import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { addIcons } from 'ionicons';
import { mic } from 'ionicons/icons';
import { map, pairwise } from 'rxjs';
import { Dialogs } from '../../core/overlays/dialogs';
import { Guest } from '../../core/user/guest';
import { haptic } from '../../device/haptics';
import { OutletQueue } from '../../shared/outlet/outlet-queue';
import { StageEntry } from '../../shared/outlet/stage-entry';

/** Whoever sings along books nothing and presses no START: their phone tells when the song has its place, and its turn. */
@Injectable()
export class SingingAlong {
  private readonly dialogs = inject(Dialogs);

  constructor() {
    const guest = inject(Guest);
    addIcons({ mic });
    inject(OutletQueue)
      .entries.pipe(
        pairwise(),
        map(([before, now]) => newsAlong(before, now, guest.uid())),
        takeUntilDestroyed(),
      )
      .subscribe((news) => this.tell(news));
  }

  private tell(news: 'turn' | 'place' | undefined): void {
    if (news === 'place') this.dialogs.done('swal.Youve joined the queue');
    if (news !== 'turn') return;
    void haptic('Heavy', 900);
    this.dialogs.toast({ message: "onstage.It's your turn", icon: 'mic', position: 'top', lasts: 8000 });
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
