/*
 * Two buttons hand the card element they are given, together with one shared options object, to
 * `CardPictures`, which does the saving and the sharing. Nothing is drawn before a press, and the
 * outcome of either call is not awaited here.
 */
import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowDown, shareSocial } from 'ionicons/icons';
import { CardPictures } from './card-pictures';

const drawing = { runs: 5 };

/** Where a card can go: into the album, or to friends. */
@Component({
  selector: 'app-card-ways',
  imports: [IonIcon, TranslatePipe],
  template: `
    <button type="button" class="quiet" (click)="pictures.save(card(), drawing)">
      <ion-icon name="arrow-down" aria-hidden="true" />{{ 'earning.save' | translate }}
    </button>
    <button type="button" class="spot" (click)="pictures.share(card(), drawing)">
      <ion-icon name="share-social" aria-hidden="true" />{{ 'earning.share' | translate }}
    </button>
  `,
  styles: `
    /* In reach, however tall the card is. */
    :host {
      position: sticky;
      bottom: calc(16px + var(--ion-safe-area-bottom));
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 10px;
    }
  `,
})
export class CardWays {
  protected readonly pictures = inject(CardPictures);
  /**
   * A template reaches only members of its class, so the constant needs this field.
   */
  protected readonly drawing = drawing;
  readonly card = input.required<HTMLElement>();

  constructor() {
    // Registered as `arrowDown`, an icon answers to the name `arrow-down` in the template.
    addIcons({ arrowDown, shareSocial });
  }
}
