import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BehaviorSubject, map } from 'rxjs';
import { OutletQueue } from '../../shared/outlet/outlet-queue';
import { showsSoon } from '../../shared/outlet/shows-soon';
import { StageEntry } from '../../shared/outlet/stage-entry';

/** Tells whether a booking has reached the queue although its answer was lost, so that it is not made twice. */
@Injectable()
export class QueueWatch {
  private readonly entries = new BehaviorSubject<StageEntry[] | undefined>(undefined);
  /** The singer's places with the song before it was booked; kept as long as nobody knows what came of it. */
  private sought?: { singer: string; song: string; before: string[] };

  constructor() {
    inject(OutletQueue)
      .entries.pipe(takeUntilDestroyed())
      .subscribe((entries) => this.entries.next(entries));
  }

  /** Before a booking is sent. */
  begin(singer: string, song: string): void {
    const entries = this.entries.value;
    this.sought ??= entries && { singer, song, before: placesOf(entries, singer, song) };
  }

  /** Whether a booking whose answer was lost is in the queue. */
  isThere(): boolean {
    const entries = this.entries.value;
    if (!this.sought || !entries) return false;
    const { singer, song, before } = this.sought;
    return placesOf(entries, singer, song).some((key) => !before.includes(key));
  }

  /** The same, just after the answer was lost. */
  hasArrived(): Promise<boolean> {
    return showsSoon(this.entries.pipe(map(() => this.isThere())));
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
