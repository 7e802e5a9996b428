import { Component, computed, inject, input, resource } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { DataService } from '../../core/session/data.service';
import { Guest } from '../../core/user/guest';
import { qrPicture } from '../../device/qr-picture';
import { CopiedText } from '../../core/overlays/copied-text';
import { PageHeader } from '../../ui/page-header';
import { Picture } from '../../ui/picture';

/** The guest's own code: their id, for whoever wants to find them. */
@Component({
  selector: 'app-qrcode',
  imports: [IonContent, PageHeader, Picture, TranslatePipe],
  template: `
    <ui-page-header [heading]="'qrcode.My QR Code' | translate" (back)="close()" />
    <ion-content [scrollY]="false">
      <section>
        <ui-picture [src]="shown().picture" [name]="shown().name" />
        <h2 class="two-lines">{{ shown().name || '-' }}</h2>
        @if (shown().email; as email) {
          <p class="second">{{ email }}</p>
        }
        <div class="code">
          @if (code.value(); as code) {
            <img [src]="code" [alt]="'qrcode.My QR Code' | translate" />
          }
        </div>
        <p class="second">{{ 'qrcode.showqr' | translate }}</p>
        <button type="button" class="spot" (click)="copied.copy(uid())">
          {{ 'qrcode.Copy UID' | translate }}
        </button>
      </section>
    </ion-content>
  `,
  styles: `
    section {
      --size: 84px;
      display: grid;
      justify-items: center;
      gap: 10px;
      max-width: 360px;
      margin: 54px auto 0;
      padding: 0 24px 24px;
      border-radius: var(--corner-l);
      background: radial-gradient(120% 60% at 50% 0, #55173f88, transparent), var(--card);
      text-align: center;
      text-wrap: balance;
    }
    ui-picture {
      margin-top: -42px;
      box-shadow: 0 0 0 4px var(--room);
    }
    h2 {
      text-transform: uppercase;
    }
    .code {
      width: min(256px, 72vw);
      aspect-ratio: 1;
      margin-block: 8px;
      padding: 5px;
      border-radius: var(--corner-m);
      background: #fff;
    }
    img {
      width: 100%;
      border-radius: 13px;
    }
    .spot {
      width: 100%;
      margin-top: 8px;
    }
  `,
})
export class QrcodePage {
  private readonly isChina = inject(Edition).is('china');
  private readonly account = inject(DataService).SSOuserInfo.signal;
  private readonly user = inject(Guest).user;
  protected readonly copied = inject(CopiedText);
  readonly close = injectClose();

  /** Whose code it is; without it, the guest's. */
  readonly userDetail = input<{ uid?: string }>();

  protected readonly uid = computed(() => this.userDetail()?.uid ?? this.user().uid ?? '');
  protected readonly shown = computed(() => {
    const { name, email, picture } = this.user();
    if (this.isChina) return { name, email, picture };
    return { name: this.account().firstName, picture: this.account().thumbnail, email: '' };
  });
  protected readonly code = resource({
    params: () => this.uid() || undefined,
    loader: ({ params }) => qrPicture(params),
  });
}
