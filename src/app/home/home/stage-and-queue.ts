/*
 * Switches between the empty stage and the stage with its queue, depending on whether the queue
 * holds anything.
 */
import { Component, computed, inject } from '@angular/core';
import { HomeQueue } from './queue/home-queue';
import { SongQueue } from './queue/song-queue';
import { EmptyStage } from './stage/empty-stage';
import { Stage } from './stage/stage';

/** What goes on at the outlet, once that is known. */
@Component({
  selector: 'app-stage-and-queue',
  imports: [EmptyStage, SongQueue, Stage],
  template: `
    @if (isEmpty()) {
      <app-empty-stage />
    } @else {
      <app-stage />
      <app-song-queue />
    }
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
  /**
   * A length of 0 gives true and shows the invitation; one entry is enough to bring both the stage
   * and the queue.
   */
  protected readonly isEmpty = computed(() => !this.queue.length());
}
