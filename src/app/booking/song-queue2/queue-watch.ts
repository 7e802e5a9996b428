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
  private before?: string[];

  constructor() {
    inject(OutletQueue)
      .entries.pipe(
        catchError(() => EMPTY),
        takeUntilDestroyed(),
      )
      .subscribe((entries) => this.entries.next(entries));
  }

  /** Before a booking is sent: whether the last one, whose answer was lost, has arrived meanwhile. */
  begin(singer: string, song: string): boolean {
    if (!this.entries.value) return false;
    const places = placesOf(this.entries.value, singer, song);
    this.before ??= places;
    return isMore(places, this.before);
  }

  /** After the answer was lost. */
  async hasArrived(singer: string, song: string): Promise<boolean> {
    const { before } = this;
    const arrived = this.entries.pipe(
      filter((entries = []) => !!before && isMore(placesOf(entries, singer, song), before)),
      map(() => true),
    );
    return firstValueFrom(merge(arrived, timer(patienceMs).pipe(map(() => false))));
  }

  /** There was an answer: nothing is in doubt any more. */
  end(): void {
    this.before = undefined;
  }
}

/** The singer's places in the queue with a song, which the queue may name by its place on the player. */
function placesOf(entries: StageEntry[], singer: string, song: string): string[] {
  return entries
    .filter((entry) => entry.song.endsWith(song) && entry.performers.some(({ uid }) => uid === singer))
    .map(({ key }) => key);
}

function isMore(places: string[], before: string[]): boolean {
  return places.some((key) => !before.includes(key));
}
