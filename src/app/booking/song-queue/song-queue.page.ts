/*
 * Reuses the newer booking page with its template and style, and exchanges the parts behind it:
 * themes come from VideoSets and bookings go through SongQueueDesk. With useExisting, page and
 * desk share one VideoSets, which matters because a theme's number is an index into that
 * instance's list.
 */
import { Component, computed, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { goBack } from '../../core/navigation/go-back';
import { BookingDesk } from '../song-queue2/booking-desk';
import { bookingParts, bookingServices } from '../song-queue2/booking-parts';
import { SongQueue2Page } from '../song-queue2/song-queue2.page';
import { Themes } from '../song-queue2/themes';
import { SongQueueDesk } from './song-queue-desk';
import { VideoSets } from './video-sets';

/** The older booking page of the international edition, which addresses outside the app still name. */
@Component({
  selector: 'app-song-queue-older',
  imports: bookingParts,
  templateUrl: '../song-queue2/booking-page.html',
  styleUrl: '../song-queue2/booking-page.css',
  providers: [
    bookingServices,
    VideoSets,
    { provide: Themes, useExisting: VideoSets },
    { provide: BookingDesk, useClass: SongQueueDesk },
  ],
})
export class SongQueuePage extends SongQueue2Page {
  private readonly nav = inject(NavController);
  /**
   * Matches the desk, whose express order has no fields for a partner.
   */
  protected override readonly takesPartner = computed(() => this.kind() !== 'express');

  protected override back(): void {
    void goBack(this.nav, 'song-list');
  }
}
