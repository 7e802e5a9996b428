import { DecimalPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../../core/edition';
import { Picture } from '../../../ui/picture';
import { Places } from '../../../core/navigation/places';
import { BestOfToday } from './best-of-today';

/** The podium of today's supporters, and under it the singers who shone. */
@Component({
  selector: 'app-boards',
  imports: [DecimalPipe, Picture, TranslatePipe],
  templateUrl: './boards.html',
  styleUrl: './boards.css',
})
export class Boards {
  protected readonly today = inject(BestOfToday);
  private readonly places = inject(Places);
  private readonly page = inject(Edition).is('china') ? 'leaderboard' : 'leaderboard2';

  protected seeMore(type: 'supporter' | 'singer'): void {
    void this.places.open(this.page, { type });
  }

  protected visit(uid: string): void {
    void this.places.open('chat-profile', { uid });
  }
}
