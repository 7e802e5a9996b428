import { Component, ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { format } from 'date-fns';
import { addIcons } from 'ionicons';
import { downloadOutline, shareOutline } from 'ionicons/icons';
import { deepLinkPrefixes } from '../../../environments/environment';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { Guest } from '../../core/user/guest';
import { savePicture } from '../../device/photo-album';
import { qrPicture } from '../../device/qr-picture';
import { sharePicture } from '../../device/share';
import { Picture } from '../../ui/picture';
import { SheetHead } from '../../ui/sheet-head';
import { EntryPicture } from '../bag-list/entry-picture';
import { BagEntry } from '../bag-list/samples';

/** What a guest has got, as a picture to keep or to pass on. */
@Component({
  selector: 'app-share-card',
  imports: [EntryPicture, IonContent, IonIcon, Picture, SheetHead, TranslatePipe],
  template: `
    <div class="head">
      <ui-sheet-head [heading]="'bag.Share' | translate" (closed)="close()" />
    </div>
    <ion-content>
      <div class="column">
        <article #card>
          <h2>{{ 'bag.Congratulations' | translate }}</h2>
          <ui-picture [src]="user().picture" [name]="user().name" />
          <strong>{{ user().name }}</strong>
          <span class="second">{{ 'bag.Received' | translate }}</span>
          <app-entry-picture [entry]="entry()" />
          <strong>{{ entry().title }}</strong>
          <footer>
            <span class="small-text">{{ 'guild.Scan the QR code to join me at KARVIO' | translate }}</span>
            <img [src]="code()" alt="" />
          </footer>
        </article>
        <div class="deeds">
          <button type="button" class="quiet" (click)="save()">
            <ion-icon name="download-outline" aria-hidden="true" />{{ 'earning.save' | translate }}
          </button>
          <button type="button" class="quiet" (click)="share()">
            <ion-icon name="share-outline" aria-hidden="true" />{{ 'earning.share' | translate }}
          </button>
        </div>
      </div>
    </ion-content>
  `,
  styles: `
    ion-content {
      --background: transparent;
    }
    .head {
      padding: 20px var(--side) 8px;
    }
    article {
      --size: 72px;
      display: grid;
      justify-items: center;
      gap: 10px;
      padding: 24px 20px 0;
      border-radius: var(--corner-l);
      overflow: hidden;
      background: radial-gradient(100% 60% at 50% 0, #55173f, var(--raised));
      text-align: center;
    }
    app-entry-picture {
      width: 140px;
    }
    footer {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 16px;
      justify-self: stretch;
      margin: 12px -20px 0;
      padding: 12px 20px;
      background: var(--room);
      text-align: start;
    }
    footer img {
      width: 72px;
      min-height: 72px;
      border-radius: 10px;
    }
    .deeds {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 10px;
    }
  `,
})
export class ShareCard {
  private readonly dialogs = inject(Dialogs);
  protected readonly user = inject(Guest).user;
  private readonly card = viewChild.required<ElementRef<HTMLElement>>('card');
  readonly close = injectClose();

  readonly entry = input.required<BagEntry>();
  protected readonly code = signal('');

  constructor() {
    addIcons({ downloadOutline, shareOutline });
    void qrPicture(deepLinkPrefixes[0]).then((code) => this.code.set(code));
  }

  protected save(): Promise<void> {
    return this.withPicture(async (picture) => {
      const place = await savePicture(picture, `${Date.now()}.png`);
      const message = 'swal.Image Saved';
      if (place === 'saved') this.dialogs.toast({ message, position: 'bottom', color: 'light' });
      if (place === 'album made') void this.dialogs.message({ icon: 'success', title: message });
    });
  }

  protected share(): Promise<void> {
    const name = `KARVIO${format(new Date(), 'ddMMyyyyhhmma')}.png`;
    return this.withPicture((picture) => sharePicture(picture, name));
  }

  /** Whatever fails, the guest may try again. */
  private async withPicture(act: (picture: string) => Promise<unknown>): Promise<void> {
    const uncover = this.dialogs.load('swal.Generating image');
    try {
      const { domToPng } = await import('modern-screenshot');
      await act(await domToPng(this.card().nativeElement, { scale: 2 }));
    } catch (error) {
      console.warn('The card did not become a picture.', error);
    } finally {
      uncover();
    }
  }
}
