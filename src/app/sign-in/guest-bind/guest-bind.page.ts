import { Component, OnInit, computed, inject, input, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { SsoService } from '../../core/account/sso.service';
import { Edition } from '../../core/edition';
import { goBack } from '../../core/navigation/go-back';
import { Dialogs } from '../../core/overlays/dialogs';
import { DataService } from '../../core/session/data.service';
import { CalmTap } from '../../ui/calm-tap';
import { DateField } from '../../ui/date-field';
import { Field } from '../../ui/field';
import { PageHeader } from '../../ui/page-header';
import { StageLight } from '../../ui/stage-light';
import { Countdown } from '../countdown';
import { isEmailAddress } from '../email';
import { NewPasswordFields } from '../new-password-fields';
import { digitsOf } from '../phone-number';
import { PhoneProof } from '../phone-proof/phone-proof';
import { PhoneProofFields } from '../phone-proof/phone-proof-fields';
import { askReferral } from '../referral/referral-sheet';
import { SignInCompletion, refusalOf } from '../sign-in-completion';
import { localCallingCode } from '../local-language';
import { SignInHead } from '../sign-in-head';

/** Makes a guest's account a full one: first a proven phone number, then what it takes to sign in anywhere. */
@Component({
  selector: 'app-guest-bind',
  imports: [
    CalmTap,
    DateField,
    Field,
    FormsModule,
    IonContent,
    NewPasswordFields,
    PageHeader,
    PhoneProofFields,
    SignInHead,
    StageLight,
    TranslatePipe,
  ],
  providers: [localCallingCode, Countdown, PhoneProof],
  templateUrl: './guest-bind.page.html',
  styleUrl: './guest-bind.page.css',
})
export class GuestBindPage implements OnInit {
  private readonly sso = inject(SsoService);
  private readonly completion = inject(SignInCompletion);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly sheets = inject(ModalController);
  private readonly country = inject(Edition).country();
  protected readonly proof = inject(PhoneProof);

  /** The short id of whoever sent the guest here. */
  readonly referralid = input<string>();

  protected readonly proven = signal(false);
  protected readonly email = signal('');
  protected readonly password = signal('');
  private readonly passwordFields = viewChild(NewPasswordFields);
  protected readonly dob = signal('');
  protected readonly busy = signal(false);

  /** What is wrong shows once the guest has tried to go on, and goes as it is mended. */
  private readonly tried = signal(false);
  protected readonly faults = computed(() => {
    if (!this.tried()) return { email: '', dob: '' };
    const email = this.email().trim();
    return {
      email: email && !isEmailAddress(email) ? 'register.Incorrect Email Format' : '',
      dob: this.dob() ? '' : 'swal.Everything must be filled up',
    };
  });

  private referralcode?: string;
  /** The account's own address, kept when the guest gives none. */
  private temp_email?: string;
  private bound = false;

  ngOnInit(): void {
    void this.getUserInfo().catch(() => undefined);
  }

  async completeCode(): Promise<void> {
    if (await this.proof.completeCode('REGISTRATION')) this.proven.set(true);
  }

  async confirmBind(): Promise<void> {
    if (this.busy()) return;
    this.busy.set(true);
    try {
      if (this.bound || (await this.isComplete())) await this.accountBinder();
    } finally {
      this.busy.set(false);
    }
  }

  protected async back(): Promise<void> {
    await goBack(this.nav, 'landing');
  }

  private async getUserInfo(): Promise<void> {
    const { status, data } = await this.sso.getUserInfo(this.country);
    if (status !== 'SUCCESS') return;
    this.temp_email = data.email;
    this.dob.update((picked) => picked || (data.dob ?? '').slice(0, 10));
  }

  /** Whether all is filled in, and the guest has said who sent them. */
  private async isComplete(): Promise<boolean> {
    this.tried.set(true);
    const passwordFits = this.passwordFields()?.check();
    if (!passwordFits || Object.values(this.faults()).some(Boolean)) return false;
    const code = this.referralcode ?? this.referralid() ?? '';
    const referrer = await askReferral(this.sheets, { code });
    this.referralcode = referrer ?? this.referralcode;
    return referrer !== undefined;
  }

  private async accountBinder(): Promise<void> {
    const uncover = this.dialogs.load('swal.Please wait');
    try {
      await this.bind();
      await this.completion.renewAppPair();
      this.data.updateGuestOpt(true);
      await this.back();
    } catch (error) {
      const title = refusalOf(error).message || 'swal.An error occurred';
      void this.dialogs.message({ icon: 'error', firm: true, title });
    } finally {
      uncover();
    }
  }

  /** An account is bound once: what fails afterwards is repeated without it. */
  private async bind(): Promise<void> {
    if (this.bound) return;
    const mobileNumber = await this.proof.number();
    try {
      await this.sso.guestBinder({
        countryKey: this.country,
        password: this.password(),
        email: this.email().trim() || this.temp_email,
        mobileIsoCode: digitsOf(this.proof.callingCode.code()),
        mobileNumber,
        dob: this.dob(),
        referralCode: this.referralcode,
      });
    } catch (error) {
      if (!(await this.holds(mobileNumber))) throw error;
    }
    this.bound = true;
  }

  /** Whether the account has the number already, for an answer may be lost on its way. */
  private async holds(mobileNumber: string): Promise<boolean> {
    const account = await this.sso.getUserInfo(this.country).catch(() => undefined);
    return account?.data?.mobileNumber === mobileNumber;
  }
}
