import { Component, ElementRef, afterRenderEffect, computed, inject, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { Guest } from '../../core/user/guest';
import { HomeQueue } from './home-queue';
import { QueueRowCard } from './queue-row';
import { Slide } from './slide';
import { Terms } from './slot-offers';

/** Who waits behind the stage. Rows slide to their new places when the queue moves. */
@Component({
  selector: 'app-song-queue',
  imports: [TranslatePipe, QueueRowCard],
  templateUrl: './song-queue.html',
  styleUrl: './song-queue.css',
})
export class SongQueue {
  private readonly international = inject(Edition).is('international');
  private readonly guest = inject(Guest);
  protected readonly queue = inject(HomeQueue);
  private readonly list = viewChild<ElementRef<HTMLElement>>('list');
  private readonly slide = new Slide();

  protected readonly shown = computed(() => this.queue.rows().filter(({ entry }) => entry.look !== 'none'));
  protected readonly songs = computed(() =>
    this.shown().filter(({ entry }) => entry.performers.length && entry.look !== 'programme'),
  );
  /** How many songs come before the guest's own; undefined for those who have none in the queue. */
  protected readonly ahead = computed(() => {
    const uid = this.guest.uid();
    const own = this.songs().findIndex(({ entry }) => entry.performers.some((singer) => singer.uid === uid));
    return own < 0 ? undefined : own;
  });
  protected readonly terms = computed<Terms>(() => {
    const { song_arrange, karviobox } = this.guest.outlet();
    return {
      uid: this.guest.uid(),
      international: this.international,
      arranges: isOn(song_arrange),
      shared: isOn(karviobox),
    };
  });

  constructor() {
    // A row that only says something else moves nothing.
    const order = computed(() =>
      this.shown()
        .map(({ entry: { key } }) => (this.queue.isOpen(key) ? `${key}+` : key))
        .join(),
    );
    afterRenderEffect(() => {
      order();
      const list = this.list()?.nativeElement;
      // Only then have the rows that leave made room.
      queueMicrotask(() => this.slide.settle(list));
    });
  }
}
