import { Component, computed, inject } from '@angular/core';
import { HomeQueue } from './queue/home-queue';
import { SongQueue } from './queue/song-queue';
import { EmptyStage } from './stage/empty-stage';
import { Stage } from './stage/stage';
import { Steady } from './steady';

/** Of most rows of the queue, in px. With room for one more, most changes move nothing. */
const rowHeight = 69;

/** What goes on at the outlet, once that is known. */
@Component({
  selector: 'app-stage-and-queue',
  imports: [EmptyStage, SongQueue, Stage, Steady],
  template: `
    <app-steady [spare]="isEmpty() ? 0 : rowHeight">
      @if (isEmpty()) {
        <app-empty-stage />
      } @else {
        <app-stage />
        <app-song-queue />
      }
    </app-steady>
  `,
  styles: `
    :host {
      display: block;
    }
    app-song-queue {
      margin-top: 16px;
    }
  `,
})
export class StageAndQueue {
  private readonly queue = inject(HomeQueue);
  protected readonly isEmpty = computed(() => !this.queue.length());
  protected readonly rowHeight = rowHeight;
}
