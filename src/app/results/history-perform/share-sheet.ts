/*
 * Draws a shared result as a card and passes that card's element to the component that offers the
 * ways to share it. The text comes straight from the input and the country's settings, so it is
 * there at once. The photo is prepared separately after the start and appears when it is ready.
 */
import { DecimalPipe } from '@angular/common';
import { Component, ElementRef, OnInit, computed, inject, input, signal, viewChild } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { mic } from 'ionicons/icons';
import { injectClose } from '../../core/overlays/sheets';
import { DayPipe } from '../../core/texts/day';
import { Guest } from '../../core/user/guest';
import { CardFrame } from '../../shared/cards/card-frame';
import { CardWays } from '../../shared/cards/card-ways';
import { freshPicture } from '../../shared/cards/fresh-picture';
import { Picture } from '../../ui/picture';
import { SheetHead } from '../../ui/sheet-head';

/**
 * What the card needs of a result. Both callers pass a whole result with a singer's name and
 * picture merged in, so the object may hold more than this.
 */
export interface SharedResult {
  name: string;
  picture?: string;
  points: number;
  date?: number;
  /** Singer and title. */
  song: string;
}

/** The song and what it has earned, as a card for the album or for friends. */
@Component({
  selector: 'app-share-sheet',
  imports: [CardFrame, CardWays, DayPipe, DecimalPipe, IonIcon, Picture, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'earning.share result' | translate" (closed)="close()" />
      <app-card-frame id="my-element">
        <ui-picture [src]="photo()" [name]="result().name" />
        <p>
          <strong>{{ result().name }}</strong> {{ 'earning.has earned' | translate }}
        </p>
        <p class="sum figures">
          @if (money() !== undefined) {
            +{{ country().displayCurrency }} {{ money() | number: '1.2-3' }}
          }
        </p>
        <section>
          <p>
            <span>{{ 'earning.perfoming' | translate }}</span>
            <span class="figures">{{ result().date | day: 'time' }}</span>
          </p>
          <p class="song">
            <ion-icon name="mic" aria-hidden="true" />
            <span class="one-line">{{ result().song }}</span>
          </p>
        </section>
      </app-card-frame>
      <app-card-ways [card]="card().nativeElement" />
    </div>
  `,
  styles: `
    app-card-frame {
      min-height: 500px;
    }
    ui-picture {
      --size: 124px;
      margin-top: 8px;
      border: 4px solid var(--kpoint);
      box-shadow: 0 0 0 8px #ffc94d33;
    }
    p {
      margin: 0;
      padding-inline: 16px;
    }
    .sum {
      min-height: 2.5rem;
      font: 700 2rem var(--heading);
      color: var(--kpoint);
    }
    section {
      display: grid;
      gap: 10px;
      width: calc(100% - 32px);
      padding: 14px 0;
      border-radius: var(--corner-m);
      background: #ffffff14;
      font-size: 0.875rem;
      text-align: start;
    }
    section p {
      display: flex;
      justify-content: space-between;
      gap: 8px;
      min-width: 0;
    }
    section .figures {
      flex: none;
    }
    section .song {
      justify-content: start;
      align-items: center;
      font-weight: 600;
    }
    .song ion-icon {
      flex: none;
      color: var(--accent);
    }
  `,
})
export class ShareSheet implements OnInit {
  /**
   * A signal read by the template for the currency and by money for the rate, so both belong to
   * the same country.
   */
  protected readonly country = inject(Guest).country;
  readonly close = injectClose();

  readonly result = input.required<SharedResult>();
  /** Part of the drawing only when it lies in the page itself. */
  protected readonly photo = signal<string | undefined>(undefined);
  /**
   * 250 points at a rate of 100 make 2.5, which the template prints with two to three decimals.
   * Without a rate, or with a rate of 0, it is undefined and the line stays blank. The template
   * compares with undefined because a sum of 0 is still to be shown.
   */
  protected readonly money = computed(() => {
    const rate = this.country().sing_2_earn_rate;
    return rate ? this.result().points / rate : undefined;
  });

  /**
   * Asks for the host element in place of the CardFrame instance, since the sharing component
   * works on the element. Reading it before the view exists throws; the binding in the template
   * comes after the frame has been created.
   */
  protected readonly card = viewChild.required<CardFrame, ElementRef<HTMLElement>>(CardFrame, {
    read: ElementRef,
  });

  constructor() {
    addIcons({ mic });
  }

  /**
   * Waits for ngOnInit because a required input cannot be read in the constructor. Angular does
   * not wait for the promise, so the sheet is first drawn without a photo. The picture is read
   * this once, and a later change of the input would not renew it.
   */
  async ngOnInit(): Promise<void> {
    this.photo.set(await freshPicture(this.result().picture));
  }
}
