/*
 * Works out from the recipient whose faces to show: all singers for a gift to everybody, otherwise
 * the one whose uid equals saveto. If that leaves nobody, the panel stays empty. The bar keeps no
 * state of its own and only passes taps on, to a profile page or, through board, to the parent.
 */
import { DecimalPipe } from '@angular/common';
import { Component, ElementRef, computed, inject, input, output } from '@angular/core';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { star, trophy } from 'ionicons/icons';
import { Places } from '../core/navigation/places';
import { Recipient, isForAll } from '../shared/gifts/recipients';
import { Scored } from '../shared/outlet/stage-scores';
import { Picture } from '../ui/picture';
import { Supporter } from './supporter';

/** At the foot of the gifts: who gets them, what they have earned so far, and the guest's own place among the givers. */
@Component({
  selector: 'app-recipient-bar',
  imports: [DecimalPipe, IonFooter, IonIcon, Picture, TranslatePipe],
  template: `
    <ion-footer class="ion-no-border">
      <div class="panel">
        @if (chosen().length) {
          <div class="row">
            <button
              type="button"
              class="faces"
              [attr.aria-label]="to().name"
              [disabled]="chosen().length > 1"
              (click)="visit()"
            >
              @for (singer of chosen().slice(0, 3); track singer.uid) {
                <ui-picture [src]="singer.picture" [name]="singer.name" />
              }
              @if (chosen().length > 3) {
                <span class="figures">+{{ chosen().length - 3 }}</span>
              }
            </button>
            <span class="words">
              @if (chosen().length === 1) {
                @for (title of chosen()[0].titles.slice(0, 1); track title) {
                  <img [src]="title" alt="" />
                }
              }
              <strong class="one-line">{{ to().name || ('explore-people2.All' | translate) }}</strong>
            </span>
            @if (marks() !== undefined) {
              <span class="marks figures">
                <ion-icon name="star" aria-hidden="true" />{{ marks() | number: '1.0-0' }} KP
              </span>
            }
            @if (own(); as own) {
              <button type="button" class="quiet small figures" (click)="board.emit()">
                <span class="unseen">{{ 'gifts2.contribution' | translate }}</span>
                <ion-icon name="trophy" aria-hidden="true" />#{{ own.rank }}
              </button>
            }
          </div>
        }
      </div>
    </ion-footer>
  `,
  styles: `
    :host {
      display: contents;
    }
    .panel {
      max-width: 560px;
      margin-inline: auto;
      padding: 4px var(--side) calc(8px + var(--ion-safe-area-bottom));
      border-radius: var(--corner-l) var(--corner-l) 0 0;
      background: var(--card);
      box-shadow: 0 -16px 40px -16px #000;
    }
    .row {
      display: flex;
      align-items: center;
      gap: 12px;
      width: 100%;
      min-height: 64px;
    }
    .faces {
      display: flex;
      align-items: center;
      flex: none;
    }
    .faces ui-picture {
      --size: 46px;
    }
    .faces ui-picture + ui-picture {
      margin-inline-start: -16px;
      box-shadow: 0 0 0 3px var(--card);
    }
    .faces span {
      margin-inline-start: 6px;
      font-size: 0.875rem;
      color: var(--text-2);
    }
    .words {
      flex: 1;
      min-width: 0;
    }
    .words img {
      display: block;
      height: 1.375rem;
      margin-bottom: 2px;
    }
    .marks {
      display: inline-flex;
      align-items: center;
      gap: 5px;
      font-weight: 700;
      color: var(--kpoint);
    }
    .quiet {
      gap: 5px;
      padding-inline: 12px;
    }
  `,
})
export class RecipientBar {
  private readonly places = inject(Places);
  /**
   * The host is styled with display: contents and so has no box of its own. Whoever needs a
   * position or a size has to measure an element inside it.
   */
  readonly element: HTMLElement = inject(ElementRef).nativeElement;

  /**
   * At most three faces are drawn and the rest are counted: five chosen singers give three faces
   * and +2. A title picture is shown only when exactly one is chosen, and then just the first of
   * that singer's titles.
   */
  readonly singers = input.required<Scored[]>();
  /**
   * An empty name is shown as the translated word for all.
   */
  readonly to = input.required<Recipient>();
  /** Undefined where the outlet keeps them to itself. */
  readonly marks = input<number>();
  /**
   * The button with the rank appears only when this is set. The rank counts from 1, as placeAmong
   * makes it, so the first supporter reads #1. Marks are compared with undefined instead, so that
   * a zero is still shown.
   */
  readonly own = input<Supporter & { rank: number }>();
  /**
   * Tells only that the rank was tapped; what opens then is up to the parent.
   */
  readonly board = output();

  /**
   * With singers a and b, a saveto of b gives just b, and a uid that is not among the singers
   * gives an empty list, which hides the whole row. It is worked out again whenever the recipient
   * or the singers change.
   */
  protected readonly chosen = computed(() => {
    const { saveto } = this.to();
    return isForAll(saveto) ? this.singers() : this.singers().filter(({ uid }) => uid === saveto);
  });

  constructor() {
    addIcons({ star, trophy });
  }

  /**
   * The template disables the button while several singers are chosen, because one tap can open
   * only one profile.
   */
  protected visit(): void {
    void this.places.open('chat-profile', { uid: this.to().saveto });
  }
}
