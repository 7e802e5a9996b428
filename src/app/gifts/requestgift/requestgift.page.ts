/*
 * Gathers a title, a picture and a description in signals and sends them as one request, of which
 * only the title is required. A picked picture stays on the page until submission, when it is
 * exchanged for an address. The outcome is told in a dialog, and only success leaves the page.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close, gift, imageOutline } from 'ionicons/icons';
import { Backend } from '../../core/http/backend';
import { Places } from '../../core/navigation/places';
import { injectOnceHere } from '../../core/navigation/still-here';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Photos } from '../../core/photos/photos';
import { ChinaDataService } from '../../core/session/china-data.service';
import { PageHeader } from '../../ui/page-header';

/** Asks the house for something that the market lacks. */
@Component({
  selector: 'app-requestgift',
  imports: [IonContent, IonIcon, PageHeader, TranslatePipe],
  templateUrl: './requestgift.page.html',
  styleUrl: './requestgift.page.css',
})
export class ChinaRequestgiftPage {
  private readonly backend = inject(Backend);
  private readonly data = inject(ChinaDataService);
  private readonly dialogs = inject(Dialogs);
  private readonly onceHere = injectOnceHere();
  private readonly photos = inject(Photos);
  protected readonly places = inject(Places);

  protected readonly title = signal('');
  /** Undefined until the guest has typed there. */
  protected readonly description = signal<string | undefined>(undefined);
  protected readonly picture = signal('');

  constructor() {
    addIcons({ close, gift, imageOutline });
  }

  protected async uploadPicture(event: Event): Promise<void> {
    // Whatever is wrong with it has been told already.
    const picked = await this.photos.fromInput(event).catch(() => undefined);
    // Without a new picture, the one chosen before stays.
    if (picked) this.picture.set(picked.data.image);
  }

  protected readonly submit = oneAtATime(async () => {
    // Checked before the loading cover goes up, so this way out has nothing to take down.
    if (!this.title()) return this.dialogs.message({ icon: 'error', title: 'swal.Please write the title' });
    const uncover = this.dialogs.load('swal.We are submitting your request');
    try {
      const id = `request${this.data.newUserInfo.value.uid}`;
      // The address must be in the signal before the request is built, as the next step reads it
      // from there.
      if (this.picture()) this.picture.set(await this.photos.addressOf(this.picture(), id));
      const request = { title: this.title(), picture: this.picture(), description: this.description() };
      const { is } = await this.backend.send('/api/requestGift', request, { verdict: 'optional' });
      // Throwing brings a refusal to the same message as a failed upload.
      if (is !== 'accepted') throw new Error('The request was not taken.');
      void this.dialogs.message({ text: 'swal.We have received your request! Thanks!' });
      this.onceHere(() => this.places.back());
    } catch {
      void this.dialogs.message({ text: 'swal.Something went wrong! Please try again!' });
    } finally {
      // Runs after success and failure alike; otherwise an error would leave the cover over the
      // page.
      uncover();
    }
  });
}
