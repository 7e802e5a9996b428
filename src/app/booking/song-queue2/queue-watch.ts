import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BehaviorSubject, EMPTY, catchError, filter, firstValueFrom, map, merge, timer } from 'rxjs';
import { OutletQueue } from '../../core/outlet/outlet-queue';
import { StageEntry } from '../../core/outlet/stage-entry';

/** How long the queue gets to show a booking whose answer was lost. */
const patienceMs = 2500;

/** Tells whether a booking has reached the queue although its answer was lost, so that it is not made twice. */
@Injectable()
export class QueueWatch {
  private readonly entries = new BehaviorSubject<StageEntry[] | undefined>(undefined);
  /** The singer's places with the song before it was booked; kept as long as nobody knows what came of it. */
  private sought?: { singer: string; song: string; before: string[] };

  constructor() {
    inject(OutletQueue)
      .entries.pipe(
        catchError(() => EMPTY),
        takeUntilDestroyed(),
      )
      .subscribe((entries) => this.entries.next(entries));
  }

  /** Before a booking is sent. */
  begin(singer: string, song: string): void {
    const entries = this.entries.value;
    this.sought ??= entries && { singer, song, before: placesOf(entries, singer, song) };
  }

  /** Whether a booking whose answer was lost is in the queue. */
  isThere(entries = this.entries.value): boolean {
    if (!this.sought || !entries) return false;
    const { singer, song, before } = this.sought;
    return placesOf(entries, singer, song).some((key) => !before.includes(key));
  }

  /** The same, just after the answer was lost. */
  async hasArrived(): Promise<boolean> {
    const arrived = this.entries.pipe(
      filter((entries) => this.isThere(entries)),
      map(() => true),
    );
    return firstValueFrom(merge(arrived, timer(patienceMs).pipe(map(() => false))));
  }

  /** There was an answer: nothing is in doubt any more. */
  end(): void {
    this.sought = undefined;
  }
}

/** The singer's places in the queue with a song, which the queue may name by its place on the player. */
function placesOf(entries: StageEntry[], singer: string, song: string): string[] {
  return entries
    .filter((entry) => entry.song.endsWith(song) && entry.performers.some(({ uid }) => uid === singer))
    .map(({ key }) => key);
}
