/*
 * Shows a code card for one uid and a button that copies the same uid. The uid may be handed in
 * from outside, but the name and picture beside it are taken from the guest's own data, from a
 * source that depends on the edition.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { DataService } from '../../core/session/data.service';
import { Guest } from '../../core/user/guest';
import { CopiedText } from '../../core/overlays/copied-text';
import { CodeCard } from '../../shared/people/code-card';
import { PageHeader } from '../../ui/page-header';

/** The guest's own code: their id, for whoever wants to find them. */
@Component({
  selector: 'app-qrcode',
  imports: [CodeCard, IonContent, PageHeader, TranslatePipe],
  template: `
    <ui-page-header [heading]="'qrcode.My QR Code' | translate" (back)="close()" />
    <ion-content [scrollY]="false">
      <app-code-card [holder]="shown()" [text]="uid()">
        <p class="second">{{ 'qrcode.showqr' | translate }}</p>
        <button type="button" class="spot" (click)="copied.copy(uid())">
          {{ 'qrcode.Copy UID' | translate }}
        </button>
      </app-code-card>
    </ion-content>
  `,
  styles: `
    app-code-card {
      max-width: calc(100% - 2 * var(--side));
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

  /**
   * Takes the first uid that is neither null nor undefined: the one handed in, then the guest's.
   * The card and the copy button both read this signal, so what is copied cannot differ from what
   * is drawn.
   */
  protected readonly uid = computed(() => this.userDetail()?.uid ?? this.user().uid ?? '');
  /**
   * In the China edition the details come from the user record, email included. Elsewhere the name
   * and picture come from the account, under other field names, and the email is left blank.
   */
  protected readonly shown = computed(() => {
    const { name, email, picture } = this.user();
    if (this.isChina) return { name, email, picture };
    return { name: this.account().firstName, picture: this.account().thumbnail, email: '' };
  });
}
