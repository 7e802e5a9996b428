/*
 * Turns a guest's account into a full one in two steps. PhoneProof first proves the number; then
 * the form collects the address, password and birthday, and a sheet asks who sent the guest. After
 * that the account is bound, the app's tokens are renewed, and the guest is taken back and told of
 * the reward. The page remembers a binding that succeeded, so a try after a later failure goes on
 * from there.
 */
import { Component, OnInit, inject, input, signal } from '@angular/core';
import { FormField, apply, form, required } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { SsoService } from '../../core/account/sso.service';
import { isoDay } from '../../core/days';
import { Edition } from '../../core/edition';
import { isUndecided } from '../../core/http/api-reply';
import { reasonOf } from '../../core/http/backend';
import { goBack } from '../../core/navigation/go-back';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { DataService } from '../../core/session/data.service';
import { gemsInWords } from '../../shared/payments/gems';
import { GuestReward } from '../../shared/rewards/guest-reward';
import { CalmTap } from '../../ui/calm-tap';
import { DateField } from '../../ui/date-field';
import { Field } from '../../ui/field';
import { Form, Submit } from '../../ui/form';
import { PageHeader } from '../../ui/page-header';
import { StageLight } from '../../ui/stage-light';
import { CodeCountdown } from '../code-countdown';
import { emailRules } from '../email-rules';
import { NewPasswordFields, firstPasswordRules, newPasswordRules, noPassword } from '../new-password-fields';
import { digitsOf } from '../phone-number';
import { PhoneProof } from '../phone-proof/phone-proof';
import { PhoneProofFields } from '../phone-proof/phone-proof-fields';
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
    Form,
    FormField,
    IonContent,
    NewPasswordFields,
    PageHeader,
    PhoneProofFields,
    SignInHead,
    StageLight,
    Submit,
    TranslatePipe,
  ],
  providers: [localCallingCode, CodeCountdown, PhoneProof],
  templateUrl: './guest-bind.page.html',
  styleUrl: './guest-bind.page.css',
})
export class GuestBindPage implements OnInit {
  private readonly sso = inject(SsoService);
  private readonly completion = inject(SignInCompletion);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly reward = inject(GuestReward);
  private readonly sheets = inject(Sheets);
  private readonly translate = inject(TranslateService);
  private readonly country = inject(Edition).country();
  protected readonly proof = inject(PhoneProof);

  /** The short id of whoever sent the guest here. */
  readonly referralid = input<string>();

  protected readonly proven = signal(false);
  private readonly draft = signal({ email: '', password: noPassword, dob: '' });
  protected readonly fields = form(this.draft, (path) => {
    apply(path.email, emailRules);
    apply(path.password, newPasswordRules);
    apply(path.password, firstPasswordRules);
    // The guest has to pick a day when the account has none or could not be read.
    required(path.dob);
  });

  /**
   * Keeps the answer of the sheet for the next try; undefined until the guest has given one.
   */
  private referralcode?: string;
  /** The account's own address, kept when the guest gives none. */
  private temp_email?: string;
  /**
   * Set after a successful binding and never taken back while the page lives. It lets a new try
   * skip both the sheet and the binding.
   */
  private bound = false;
  /** What a guest gets for making an account, in K GEM. */
  private promised = 0;

  ngOnInit(): void {
    // The account only fills in what it knows. If it can't be read, the form works all the same,
    // so the failure is not shown.
    void this.getUserInfo().catch(() => undefined);
  }

  async completeCode(): Promise<void> {
    if (await this.proof.completeCode('REGISTRATION')) this.proven.set(true);
  }

  readonly confirmBind = async () => {
    // Leaving the sheet without an answer ends the try before anything is sent. Once the account
    // is bound, the code has been sent with it, so there is nothing left to ask.
    if (this.bound || (await this.askReferral())) await this.accountBinder();
  };

  protected async back(): Promise<void> {
    await goBack(this.nav, 'landing');
  }

  private async getUserInfo(): Promise<void> {
    const { status, data } = await this.sso.getUserInfo(this.country);
    if (status !== 'SUCCESS') return;
    this.temp_email = data.email;
    // The reply may arrive after the guest has picked a day, and then the picked one stays.
    this.fields.dob().value.update((picked) => picked || isoDay(data.dob));
  }

  /** Whether the guest has said who sent them, if anybody did. */
  private async askReferral(): Promise<boolean> {
    // The sheet's code is loaded when it is first needed, not together with the page.
    const sheet = () => import('../referral/referral-sheet').then((m) => m.ReferralSheet);
    // An earlier answer goes before the id from the link, even an empty one: "??" passes over
    // undefined only, so a code the guest has removed doesn't come back.
    const referrer = await this.sheets.open(sheet, { code: this.referralcode ?? this.referralid() ?? '' });
    this.referralcode = referrer ?? this.referralcode;
    // An empty text is an answer too: nobody sent the guest. Only undefined means that the sheet
    // was left.
    return referrer !== undefined;
  }

  private async accountBinder(): Promise<void> {
    const uncover = this.dialogs.load('swal.Please wait');
    try {
      await this.bind();
      // The order matters: the tokens are renewed for an account that is already bound, and the
      // guest state changes only when they have come. A failure here leads to the message below,
      // with the binding remembered.
      await this.completion.renewAppPair();
      this.data.updateGuestOpt(true);
      await this.back();
      await this.tellReward();
    } catch (error) {
      // When it is open whether the request took effect, the guest reads that the answer was lost.
      // Otherwise the service's own message is shown, or a general one if it gave none.
      const title = isUndecided(error)
        ? reasonOf({ is: 'lost' })
        : refusalOf(error).message || 'swal.An error occurred';
      void this.dialogs.message({ icon: 'error', firm: true, title });
    } finally {
      // Takes the cover off after success and failure alike.
      uncover();
    }
  }

  /** An account is bound once: what fails afterwards is repeated without it. */
  private async bind(): Promise<void> {
    if (this.bound) return;
    // Noted before the binding, while the guest is still one, and kept in a field because a
    // repeated try returns above and never gets here.
    this.promised = this.reward.gems() ?? 0;
    // Read outside the try block, so that a failure here is not taken for a failed binding.
    const mobileNumber = await this.proof.number();
    const { email, password, dob } = this.draft();
    try {
      // The number goes out whole, as "+60123456001", and its calling code a second time in digits
      // only, "60". An empty address gives way to the one the account had.
      await this.sso.guestBinder({
        countryKey: this.country,
        password: password.password,
        email: email.trim() || this.temp_email,
        mobileIsoCode: digitsOf(this.proof.callingCode.code()),
        mobileNumber,
        dob,
        referralCode: this.referralcode,
      });
    } catch (error) {
      // Any failure leads to a look at the account. If it has the number, the binding took place
      // and the page goes on; if not, the first error is passed on and the next try binds again.
      if (!(await this.holds(mobileNumber))) throw error;
    }
    this.bound = true;
  }

  private async tellReward(): Promise<void> {
    // Without a promised reward, the guest is told nothing.
    if (!this.promised) return;
    const gems = gemsInWords(this.promised);
    const message = await this.translate.getAsync('guest-bind.{{gems}} added to your balance', { gems });
    this.dialogs.toast({ message, icon: 'checkmark-circle', lasts: 3000 });
  }

  /** Whether the account has the number already, for an answer may be lost on its way. */
  private async holds(mobileNumber: string): Promise<boolean> {
    // An account that can't be read counts as one without the number, so the guest sees the error
    // of the binding and not that of this call.
    const account = await this.sso.getUserInfo(this.country).catch(() => undefined);
    return account?.data?.mobileNumber === mobileNumber;
  }
}
