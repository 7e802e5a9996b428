import { Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { map, of, switchMap, takeWhile, timer } from 'rxjs';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { SongNames } from '../../core/texts/song-names';
import { Beat } from '../../ui/beat';
import { Picture } from '../../ui/picture';
import { DuetRequest, patience } from './duet-requests';

/** Who asks, for which song, and how long they wait. Closes with "accept" or "decline". */
@Component({
  selector: 'app-duet-sheet',
  imports: [Beat, Picture, TranslatePipe],
  templateUrl: './duet-sheet.html',
  styleUrl: './duet-sheet.css',
})
export class DuetSheet {
  private readonly edition = inject(Edition);
  private readonly songNames = inject(SongNames);

  readonly request = input.required<DuetRequest>();
  readonly close = injectClose<'accept' | 'decline'>();

  protected readonly me = this.edition.user.signal;
  protected readonly song = computed(() => this.songNames.title(this.request().song) || '-');

  /** Seconds; 0 when the time is over or unknown. */
  protected readonly left = toSignal(
    toObservable(this.request).pipe(
      switchMap(({ until }) => (until ? timer(0, 250).pipe(map(() => secondsTo(until))) : of(0))),
      takeWhile((left) => left > 0, true),
    ),
    { initialValue: 0 },
  );
  protected readonly share = computed(() => (this.left() * 1000) / patience);
}

/** No longer than anyone waits, whatever the clocks say. */
function secondsTo(until: number): number {
  return Math.ceil(Math.min(Math.max(until - Date.now(), 0), patience) / 1000);
}
