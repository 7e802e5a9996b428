/*
 * Turns today's supporters into rows for the podium and passes taps on to other pages. The rows
 * are derived from the signal in BestOfToday and follow it by themselves; the handlers hand a type
 * or a uid to Places and do not wait for the outcome.
 */
import { DecimalPipe, formatNumber } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../../core/edition';
import { Places } from '../../../core/navigation/places';
import { Picture } from '../../../ui/picture';
import { Podium } from '../../../ui/podium';
import { BestOfToday } from './best-of-today';

/** The podium of today's supporters, and under it the singers who shone. */
@Component({
  selector: 'app-boards',
  imports: [DecimalPipe, Picture, Podium, TranslatePipe],
  templateUrl: './boards.html',
  styleUrl: './boards.css',
})
export class Boards {
  protected readonly today = inject(BestOfToday);
  private readonly places = inject(Places);
  /**
   * Settled once, when the component is built.
   */
  private readonly page = inject(Edition).is('china') ? 'leaderboard' : 'leaderboard2';
  /**
   * The en-US format is fixed, whatever language is set: a sum of 1234567 becomes "1,234,567".
   */
  protected readonly podium = computed(() =>
    this.today
      .supporters()
      .map(({ uid: id, name, picture, sum }) => ({ id, name, picture, sum: formatNumber(sum, 'en-US') })),
  );

  protected seeMore(type: 'supporter' | 'singer'): void {
    void this.places.open(this.page, { type });
  }

  protected visit(uid: string): void {
    void this.places.open('chat-profile', { uid });
  }
}
