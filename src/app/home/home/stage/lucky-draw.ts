/*
 * Follows the entry on stage and tells, as a signal, whether the guest is among the participants
 * of its draw.
 */
import { Injectable, inject } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { map, of, switchMap } from 'rxjs';
import { HomeQueue } from '../queue/home-queue';
import { LiveValues } from '../../../core/realtime/live-values';
import { storedUid } from '../../../core/account/stored-tokens';
import { soundRecords } from '../../../core/records/sound-records';

interface Draw {
  /** The draw's entry in the queue. */
  id?: string;
  participants?: Participant[];
}

interface Participant {
  uuid: string;
}

/** Whether the guest takes part in the draw on stage. */
@Injectable()
export class LuckyDraw {
  private readonly live = inject(LiveValues);

  /**
   * `switchMap` lets go of the former entry's draw when the stage moves on, so an old draw cannot
   * answer for a new one. For other entries nothing is listened to.
   */
  readonly joined = toSignal(
    toObservable(inject(HomeQueue).onStage).pipe(
      switchMap((entry) => (entry?.type === 'luckydraw' ? this.hasJoined(entry.key) : of(false))),
    ),
    { initialValue: false },
  );

  private hasJoined(key: string) {
    const uid = storedUid.read();
    const isOwn = ({ uuid }: Participant) => uuid === uid;
    // The live value may belong to another draw, so its id must match the key on stage.
    return this.live
      .ofOutlet<Draw>('currentDraw')
      .pipe(
        map((draw) => draw?.id === key && soundRecords<Participant>(draw.participants, 'uuid').some(isOwn)),
      );
  }
}
