/*
 * Shows the photos whose addresses the opener hands in, in the given order, and a placeholder when
 * there are none. Nothing is loaded here apart from the images, which the browser fetches lazily.
 */
import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { addIcons } from 'ionicons';
import { imagesOutline } from 'ionicons/icons';
import { injectClose } from '../../core/overlays/sheets';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';

/** The photos of a folder of songs, one below the other. */
@Component({
  selector: 'app-concert-info',
  imports: [IonContent, PageHeader, Placeholder],
  template: `
    <ui-page-header (back)="close()" />
    <ion-content>
      @for (photo of arr(); track $index) {
        <img [src]="photo" alt="" loading="lazy" />
      } @empty {
        <ui-placeholder state="there" icon="images-outline" />
      }
    </ion-content>
  `,
  styles: `
    img {
      display: block;
      width: 100%;
      height: 390px;
      object-fit: cover;
    }
  `,
})
export class ConcertInfoPage {
  readonly close = injectClose();

  /** An address has none to give. */
  readonly arr = input([], {
    // Anything but an array becomes an empty list, so the loop in the template can rely on having
    // one and falls to its empty branch.
    transform: (photos?: string[] | string) => (Array.isArray(photos) ? photos : []),
  });

  constructor() {
    // Registers the icon under images-outline as well, the name that the template's placeholder
    // asks for.
    addIcons({ imagesOutline });
  }
}
