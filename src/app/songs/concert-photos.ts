/*
 * Shows a round button when its shelf has photos and opens them in a page-sized sheet. Without a
 * list, or with an empty one, nothing is drawn.
 */
import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { informationCircleOutline } from 'ionicons/icons';
import { Sheets } from '../core/overlays/sheets';

/** Leads to the photos that belong to a shelf of songs, where it has any. */
@Component({
  selector: 'app-concert-photos',
  imports: [IonIcon, TranslatePipe],
  template: `
    @if (photos()?.length) {
      <button
        type="button"
        class="round"
        [attr.aria-label]="'song-list.Photos of the evening' | translate"
        (click)="showInfo()"
      >
        <ion-icon name="information-circle-outline" aria-hidden="true" />
      </button>
    }
  `,
  styles: `
    :host {
      margin-inline: -20px auto;
      color: var(--accent);
    }
  `,
})
export class ConcertPhotos {
  private readonly sheets = inject(Sheets);
  readonly photos = input<string[]>();

  constructor() {
    // The template names the icon by a string, which finds the drawing only once it has been
    // registered.
    addIcons({ informationCircleOutline });
  }

  protected showInfo(): void {
    // The import sits inside a function, so the code of the photo page is fetched when the sheet
    // asks for it and not along with the song list.
    const page = () => import('../info/concert-info/concert-info.page').then((m) => m.ConcertInfoPage);
    void this.sheets.open(page, { arr: this.photos() }, { size: 'page' });
  }
}
