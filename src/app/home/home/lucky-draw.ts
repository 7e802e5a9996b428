/*
 * Follows the entry on stage and tells whether the guest is among the participants of its draw.
 */
import { Injectable, inject } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { map, of, switchMap } from 'rxjs';
import { HomeQueue } from './home-queue';
import { HomeVisit } from './home-visit';

interface Draw {
  /** The draw's entry in the queue. */
  id?: string;
  /**
   * Read through Object.values, so a list and an object with keys both work.
   */
  participants?: { uuid?: string }[];
}

/** Whether the guest takes part in the draw on stage. */
@Injectable()
export class LuckyDraw {
  private readonly visit = inject(HomeVisit);

  /**
   * When the entry on stage changes, switchMap stops watching the former draw; an entry of another
   * type, or none, gives false. The stored draw must also carry the key of the entry, so one left
   * over from before does not count.
   */
  readonly joined = toSignal(
    toObservable(inject(HomeQueue).onStage).pipe(
      switchMap((entry) => (entry?.type === 'luckydraw' ? this.hasJoined(entry.key) : of(false))),
    ),
    { initialValue: false },
  );

  private hasJoined(key: string) {
    const uid = localStorage.getItem('KR_USER_ID');
    return this.visit
      .ofOutlet<Draw>('currentDraw')
      .pipe(
        map(
          (draw) =>
            draw?.id === key && Object.values(draw.participants ?? {}).some(({ uuid }) => uuid === uid),
        ),
      );
  }
}
