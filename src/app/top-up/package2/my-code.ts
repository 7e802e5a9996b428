/*
 * Shows the guest's uid as a code card, with a button that copies the same uid as text. Who stands
 * on the card depends on the edition: in China the guest's own record, elsewhere the account from
 * the session data.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { CopiedText } from '../../core/overlays/copied-text';
import { DataService } from '../../core/session/data.service';
import { Guest } from '../../core/user/guest';
import { CodeCard } from '../../shared/people/code-card';

/** The guest's own code: staff scan it and take cash. */
@Component({
  selector: 'app-my-code',
  imports: [CodeCard, TranslatePipe],
  template: `
    <app-code-card [holder]="who()" [text]="uid()">
      <p class="second">{{ 'qrcode.showqr' | translate }}</p>
    </app-code-card>
    <button type="button" class="quiet" (click)="copied.copy(uid() ?? '')">
      {{ 'qrcode.Copy UID' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: grid;
      gap: 16px;
    }
  `,
})
export class MyCode {
  protected readonly copied = inject(CopiedText);
  private readonly guest = inject(Guest);
  private readonly isChina = inject(Edition).is('china');
  private readonly account = inject(DataService).SSOuserInfo.signal;

  /** Outside China, as the account service knows them. */
  protected readonly who = computed(() => {
    // The account's fields get new names here, so that the card's holder has a name and a picture
    // in them.
    const { firstName: name, thumbnail: picture, email } = this.account();
    return this.isChina ? this.guest.user() : { name, picture, email };
  });
  /**
   * May still be missing, which is why the button copies an empty text in that case.
   */
  protected readonly uid = this.guest.uid;
}
