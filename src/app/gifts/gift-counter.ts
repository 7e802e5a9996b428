/*
 * Frames the gifts that a page projects into it: the balance above, the choice of performer before
 * them and, if wanted, a bar for the recipient below. The page owns the data and passes it in; the
 * choice flows back through `chosen`. From the supporters it works out the guest's own place, and
 * it opens the full board when the bar asks for it.
 */
import { Component, inject, input, model, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Sheets } from '../core/overlays/sheets';
import { Guest } from '../core/user/guest';
import { Recipient } from '../shared/gifts/recipients';
import { Scored } from '../shared/outlet/stage-scores';
import { GiftsHead } from './gifts-head';
import { PerformerChoice } from './performer-choice';
import { RecipientBar } from './recipient-bar';
import { Supporter, placeAmong } from './supporter';

/** What stands around the gifts of a page: what the guest can spend, for whom, and what that has earned so far. */
@Component({
  selector: 'app-gift-counter',
  imports: [GiftsHead, IonContent, PerformerChoice, RecipientBar, TranslatePipe],
  template: `
    <app-gifts-head [gems]="gems()" />
    <ion-content>
      <div class="column">
        <app-performer-choice [singers]="singers()" [all]="all()" [(chosen)]="chosen" />
        <h1>{{ 'gifts2.Gift Support' | translate }}</h1>
        <ng-content />
      </div>
    </ion-content>
    @if (hasFoot()) {
      <app-recipient-bar
        [singers]="singers()"
        [to]="to()"
        [marks]="showsMarks() ? marks() : undefined"
        [own]="own()"
        (board)="openBoard()"
      />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    .column {
      gap: 12px;
      padding-bottom: 32px;
    }
    h1 {
      margin-top: 6px;
      font-size: 1.375rem;
    }
  `,
})
export class GiftCounter {
  private readonly guest = inject(Guest);
  private readonly sheets = inject(Sheets);

  readonly gems = input.required<number>();
  readonly singers = input.required<Scored[]>();
  /** What stands for all singers. */
  readonly all = input.required<string>();
  /**
   * Bound both ways to the performer choice, so a pick made there reaches the page through this
   * model.
   */
  readonly chosen = model.required<string>();
  readonly to = input.required<Recipient>();
  readonly marks = input.required<number>();
  /** The outlet lets everybody see them. */
  readonly showsMarks = input.required<boolean>();
  readonly supporters = input.required<Supporter[]>();
  readonly hasFoot = input.required<boolean>();

  /**
   * Undefined while `hasFoot` is false, as the bar is then not rendered.
   */
  private readonly foot = viewChild(RecipientBar);

  /** Where a gift lands. */
  face(): Element | null | undefined {
    // Looked up anew at each call, because the bar and its picture may come and go. Undefined
    // means there is no bar, null a bar without a picture.
    return this.foot()?.element.querySelector('ui-picture');
  }

  protected own() {
    return placeAmong(this.guest.uid(), this.supporters());
  }

  protected openBoard(): void {
    const board = () => import('./contribution-board').then((m) => m.ContributionBoard);
    // These are the values at the moment of the tap, not the signals, so later changes do not flow
    // from here into an open board. It shows sums under the same condition as the bar shows marks.
    const inputs = { supporters: this.supporters(), sums: this.showsMarks(), uid: this.guest.uid() ?? '' };
    void this.sheets.open(board, inputs, { size: 'tall' });
  }
}
