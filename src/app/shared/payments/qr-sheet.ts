/*
 * Shows the picture of a payment code under its price and lets the guest keep a copy in the
 * phone's photo album. Whoever opens the sheet hands in the finished picture and waits for the
 * closing; whether the code was paid is not learned here. Saving leaves the sheet open, whatever
 * comes of it.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { imageOutline } from 'ionicons/icons';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { savePicture } from '../../device/photo-album';
import { SheetHead } from '../../ui/sheet-head';

/** A code that the guest pays with the app of their bank. */
@Component({
  selector: 'app-qr-sheet',
  imports: [IonIcon, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="price()" (closed)="close()" />
      <img [src]="picture()" alt="QR" />
      <p class="second">{{ 'swal.Krungsri' | translate }}</p>
      <button type="button" class="quiet" [attr.aria-busy]="saving()" (click)="save()">
        <ion-icon name="image-outline" aria-hidden="true" />
        {{ 'swal.Save to gallery' | translate }}
      </button>
    </div>
  `,
  styles: `
    img {
      width: 220px;
      align-self: center;
      border-radius: var(--corner-s);
      background: #fff;
    }
    p {
      text-align: center;
    }
  `,
})
export class QrSheet {
  private readonly dialogs = inject(Dialogs);

  readonly picture = input.required<string>();
  readonly price = input.required<string>();
  readonly close = injectClose();
  protected readonly saving = signal(false);

  constructor() {
    // The template asks for the icon by name, so its drawing has to be registered first.
    addIcons({ imageOutline });
  }

  protected async save(): Promise<void> {
    // The button is only marked as busy, not disabled, so a second tap still arrives here.
    if (this.saving()) return;
    this.saving.set(true);
    try {
      await savePicture(this.picture(), `${Date.now()}.png`);
      this.dialogs.toast({ message: 'swal.Image Saved', icon: 'checkmark-circle' });
    } catch {
      this.dialogs.toast({ message: 'swal.Something Went Wrong', color: 'danger' });
    } finally {
      // After a failure too, or the button would stay dead until the sheet is opened anew.
      this.saving.set(false);
    }
  }
}
