import { Component, computed, inject, resource } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Dialogs } from '../../core/overlays/dialogs';
import { DataService } from '../../core/session/data.service';
import { Guest } from '../../core/user/guest';
import { copyText } from '../../device/clipboard';
import { qrPicture } from '../../device/qr-picture';
import { Picture } from '../../ui/picture';

/** The guest's own code: staff scan it and take cash. */
@Component({
  selector: 'app-my-code',
  imports: [Picture, TranslatePipe],
  template: `
    <div class="card">
      <ui-picture [src]="who().picture" [name]="who().name" />
      <strong class="one-line">{{ who().name }}</strong>
      <span class="second one-line">{{ who().email }}</span>
      @if (code.value(); as picture) {
        <img [src]="picture" alt="QR" />
      }
      <p class="second">{{ 'qrcode.showqr' | translate }}</p>
    </div>
    <button type="button" class="quiet" (click)="copy()">{{ 'qrcode.Copy UID' | translate }}</button>
  `,
  styles: `
    :host {
      display: grid;
      gap: 16px;
    }
    .card {
      --size: 64px;
      display: grid;
      justify-items: center;
      gap: 8px;
      padding: 22px;
      border-radius: var(--corner-l);
      background: var(--card);
      text-align: center;
    }
    img {
      width: min(240px, 100%);
      margin-block: 8px;
      border-radius: var(--corner-m);
    }
  `,
})
export class MyCode {
  private readonly dialogs = inject(Dialogs);
  private readonly guest = inject(Guest);
  private readonly isChina = inject(Edition).is('china');
  private readonly account = inject(DataService).SSOuserInfo.signal;

  /** Outside China, as the account service knows them. */
  protected readonly who = computed(() => {
    const { firstName: name, thumbnail: picture, email } = this.account();
    return this.isChina ? this.guest.user() : { name, picture, email };
  });
  protected readonly code = resource({
    params: () => this.guest.uid(),
    loader: ({ params: uid }) => qrPicture(uid),
  });

  protected async copy(): Promise<void> {
    await copyText(this.guest.uid() ?? '');
    this.dialogs.toast({
      message: 'swal.copied',
      icon: 'checkmark-circle',
      position: 'bottom',
      lasts: 3000,
      button: 'swal.Dismiss',
    });
  }
}
