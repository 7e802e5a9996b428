import { Component, inject, linkedSignal, input, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { scanOutline } from 'ionicons/icons';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { oneAtATime } from '../../core/one-at-a-time';
import { readCode } from '../../core/scanned-code';
import { Scanner } from '../../core/scanner';
import { ReferralCheck } from '../../core/user/referral-check';
import { Field } from '../../ui/field';

/** Asks who sent the new guest. Closes with the referrer's short id, or with an empty one for nobody. */
@Component({
  selector: 'app-referral-sheet',
  imports: [Field, IonIcon, TranslatePipe],
  template: `
    <form class="sheet" (submit)="$event.preventDefault(); referralNext()">
      <h2>{{ 'login2.Do you have a referral?' | translate }}</h2>
      <ui-field [label]="'login2.Key in Referral Code' | translate">
        <input
          autocapitalize="characters"
          autocomplete="off"
          spellcheck="false"
          [value]="referralcode()"
          (input)="referralcode.set($any($event.target).value)"
        />
        <button
          type="button"
          class="round"
          [attr.aria-label]="'ui.Scan a QR code' | translate"
          (click)="scanBarcode()"
        >
          <ion-icon name="scan-outline" aria-hidden="true" />
        </button>
      </ui-field>
      <button
        type="submit"
        class="spot"
        [disabled]="busy() || (needsCode() && !referralcode().trim())"
        [attr.aria-busy]="busy()"
      >
        {{ 'login2.Next' | translate }}
      </button>
      <button type="button" class="link" [disabled]="busy()" (click)="referralSkip()">
        {{ 'login2.No, I dont have' | translate }}
      </button>
    </form>
  `,
})
export class ReferralSheet {
  private readonly dialogs = inject(Dialogs);
  private readonly scanner = inject(Scanner);
  private readonly check = inject(ReferralCheck);

  /** The referrer that the guest's link came with: named also by who types no other. */
  readonly code = input('');
  readonly close = injectClose<string>();
  /** Without it an empty field means nobody, and a wrong code is taken out of the field. */
  readonly needsCode = input(false);
  protected readonly referralcode = linkedSignal(() => this.code());
  protected readonly busy = signal(false);

  constructor() {
    addIcons({ scanOutline });
  }

  protected async referralNext(): Promise<void> {
    const code = this.referralcode().trim();
    if (!code) return this.close('');
    const referrer = await this.find(code);
    if (referrer) await this.close(referrer);
    else if (referrer === '') {
      if (!this.needsCode()) this.referralcode.set('');
      const text = 'login2.Please enter a valid referral code';
      await this.dialogs.message({ icon: 'error', title: 'login2.Invalid Referral Code!', text });
    } else {
      const title = 'swal.Something Went Wrong';
      await this.dialogs.message({ icon: 'error', title, text: 'swal.Please try again later' });
    }
  }

  protected referralSkip(): void {
    void this.close(this.code());
  }

  /** Scans until a code is known or the guest closes the view; the sheet then holds the code. */
  protected readonly scanBarcode = oneAtATime(async () => {
    for (let text = await this.scanner.scan(); text !== undefined; text = await this.scanner.scan()) {
      const code = readCode(text);
      const referrer = await this.find(code?.type === 'referralCode' ? String(code.short_id) : text);
      if (referrer) return this.referralcode.set(referrer);
      const title = 'login2.Invalid QR';
      await this.dialogs.message({ icon: 'error', title, text: 'login2.Please scan a valid QR' });
      if (referrer === undefined) return;
    }
  });

  /** Empty for a code that nobody has, undefined when there was no answer. */
  private async find(code: string): Promise<string | undefined> {
    this.busy.set(true);
    try {
      return (await this.check.find(code)) ?? '';
    } catch {
      return undefined;
    } finally {
      this.busy.set(false);
    }
  }
}
