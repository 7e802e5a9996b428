/*
 * Shows an entry with the guest's name and picture inside a frame, and passes the frame's element
 * on to app-card-ways. The sheet's heading and app-card-ways itself stand outside the frame, so
 * they are not part of that element.
 */
import { Component, ElementRef, inject, input, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../core/overlays/sheets';
import { Guest } from '../../core/user/guest';
import { CardFrame } from '../../shared/cards/card-frame';
import { CardWays } from '../../shared/cards/card-ways';
import { drawnPicture } from '../../shared/cards/fresh-picture';
import { Picture } from '../../ui/picture';
import { SheetHead } from '../../ui/sheet-head';
import { EntryPicture } from '../bag-list/entry-picture';
import { BagEntry } from '../bag-list/samples';

/** What a guest has got, as a picture to keep or to pass on. */
@Component({
  selector: 'app-share-card',
  imports: [CardFrame, CardWays, EntryPicture, Picture, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'bag.Share' | translate" (closed)="close()" />
      <app-card-frame invites="guild.Scan the QR code to join me at KARVIO">
        <h2>{{ 'bag.Congratulations' | translate }}</h2>
        <ui-picture [src]="picture()" [name]="user().name" />
        <strong>{{ user().name }}</strong>
        <span class="second">{{ 'bag.Received' | translate }}</span>
        <app-entry-picture [entry]="entry()" />
        <strong>{{ entry().title }}</strong>
      </app-card-frame>
      <app-card-ways [card]="card().nativeElement" />
    </div>
  `,
  styles: `
    ui-picture {
      --size: 72px;
    }
    app-entry-picture {
      width: 140px;
    }
  `,
})
export class ShareCard {
  protected readonly user = inject(Guest).user;
  protected readonly card = viewChild.required<CardFrame, ElementRef<HTMLElement>>(CardFrame, {
    read: ElementRef,
  });
  readonly close = injectClose();

  readonly entry = input.required<BagEntry>();
  /**
   * Takes a function, so the guest's picture is read when drawnPicture calls it and is not fixed
   * at construction.
   */
  protected readonly picture = drawnPicture(() => this.user().picture);
}
