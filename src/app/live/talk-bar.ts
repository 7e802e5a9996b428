import { Component, inject, input, model, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { giftOutline, happyOutline } from 'ionicons/icons';
import { Composer } from '../shared/chat/composer';
import { OutletChat } from './outlet-chat';
import { StickerPicker } from './sticker-picker';

/** Where the guests of an outlet write about the show. Stickers and gifts are beside the field, then what is inside. */
@Component({
  selector: 'app-talk-bar',
  imports: [Composer, IonIcon, StickerPicker, TranslatePipe],
  template: `
    <app-composer
      hint="globalchat-detail.message"
      [(text)]="chat.text"
      [locked]="locked()"
      [rests]="chat.isResting()"
      [counter]="chat.isResting() ? chat.counter() : undefined"
      (begun)="showsStickers.set(false); begun.emit()"
      (sent)="chat.send($event)"
    >
      @if (hasStickers()) {
        <button
          before
          type="button"
          class="round"
          [attr.aria-label]="'home-singing.Stickers' | translate"
          [attr.aria-expanded]="showsStickers()"
          (click)="showsStickers.set(!showsStickers())"
        >
          <ion-icon name="happy-outline" aria-hidden="true" />
        </button>
      }
      @if (takesGifts()) {
        <button
          after
          type="button"
          class="round"
          [attr.aria-label]="'P2P.Gifts Support' | translate"
          (click)="give.emit()"
        >
          <ion-icon name="gift-outline" aria-hidden="true" />
        </button>
      }
      <ng-content ngProjectAs="[after]" />
      @if (showsStickers()) {
        <app-sticker-picker below />
      }
    </app-composer>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class TalkBar {
  protected readonly chat = inject(OutletChat);

  /** Nobody may write here. */
  readonly locked = input(false);
  readonly hasStickers = input(true);
  /** Somebody is on stage for whom a gift can be chosen. */
  readonly takesGifts = input(false);
  readonly showsStickers = model(false);
  /** The guest is going to write. */
  readonly begun = output();
  readonly give = output();

  constructor() {
    addIcons({ giftOutline, happyOutline });
  }
}
