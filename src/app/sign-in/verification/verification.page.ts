/*
 * Takes a signed-in user through two steps on one page: entering a phone number, then the code
 * sent to it. `send` and `resend` go through `sendCode`, which switches to the code step only when
 * the binding reports success; `verify` then binds the number and leaves for the landing page.
 * Each request runs under `ask`, which covers the page and reports lost answers and taken numbers,
 * leaving refusals to its callers. `sentTo` carries the number from one step to the next.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Dialogs } from '../../core/overlays/dialogs';
import { oneAtATime } from '../../core/one-at-a-time';
import { SignOut } from '../../core/session/sign-out';
import { CalmTap } from '../../ui/calm-tap';
import { CodeField, codeLength } from '../../ui/code-field';
import { PageHeader } from '../../ui/page-header';
import { StageLight } from '../../ui/stage-light';
import { CallingCode } from '../../shared/calling-code/calling-code';
import { PhoneField } from '../../shared/calling-code/phone-field';
import { CodeCountdown } from '../code-countdown';
import { localCallingCode } from '../local-language';
import { readNumber } from '../phone-number';
import { SignInHead } from '../sign-in-head';
import {
  Channel,
  CodeResult,
  ChinaBinding,
  InternationalBinding,
  NumberBinding,
  PhoneNumber,
} from './number-binding';

/** Where the international backend sends its codes. */
const served =
  '+65 +60 +62 +66 +95 +265 +33 +45 +675 +886 +92 +971 +86 +81 +82 +84 +268 +34 +61 +90 +94 +976 +853 ' +
  '+852 +856 +63 +673 +31 +44 +64 +880 +91 +961 +98';

/** Binds a phone number to a signed-in user who has none. The only other way out is signing out. */
@Component({
  selector: 'app-verification',
  imports: [IonContent, TranslatePipe, CalmTap, CodeField, PageHeader, PhoneField, SignInHead, StageLight],
  providers: [localCallingCode, CodeCountdown, InternationalBinding, ChinaBinding],
  templateUrl: './verification.page.html',
  styleUrl: './verification.page.css',
})
export class VerificationPage {
  private readonly edition = inject(Edition);
  /**
   * Provided by the component, so what the binding remembers, such as an answer that was lost,
   * lasts as long as this page. `edition` must be declared before it.
   */
  private readonly binding = inject<NumberBinding>(
    this.edition.is('china') ? ChinaBinding : InternationalBinding,
  );
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly callingCode = inject(CallingCode);
  protected readonly signOut = inject(SignOut);
  protected readonly countdown = inject(CodeCountdown);

  /**
   * The China edition gets no list; the other gets one entry for each calling code, "+65", "+60"
   * and so on.
   */
  protected readonly codes = this.edition.is('china') ? undefined : served.split(' ');
  protected readonly phone = signal('');
  protected readonly veri_code = signal('');
  /** Where the last code went, and how. */
  protected readonly sentTo = signal<PhoneNumber>({ phone_country: '', phone_number: '' });
  private readonly channel = signal<Channel>('sms');
  /** Whether the code is asked for, or still the number. */
  protected readonly verified = signal(false);
  /**
   * Undefined as long as the code step is not rendered.
   */
  private readonly codeField = viewChild(CodeField);

  protected readonly intro = computed(() => {
    if (!this.verified()) return 'verification.verify';
    return this.channel() === 'whatsapp' ? 'verification.whatsapp' : 'verification.sms';
  });

  readonly send = oneAtATime(async () => {
    if (!this.phone()) return this.refuse('swal.Opps', 'swal.Please enter your phone number');
    // Parsing yields the calling code and the number apart, or nothing for a malformed entry. What
    // was typed as "123 456 789" under +60 becomes `+60` and `123456789`.
    const phone = await readNumber(this.callingCode.code(), this.phone(), this.callingCode.usual());
    if (!phone) return this.refuse('swal.Opps', 'swal.Wrong Phone Number Format');
    const recipient = { phone_country: phone.callingCode, phone_number: phone.number };
    await this.sendCode(recipient, 'sms', 'swal.Checking your phone');
  });

  readonly resend = oneAtATime(async () => {
    const { whatsappOtp } = this.edition.store.appSettings.value;
    // Uses the number that the last code went to, not the text of the phone field, so both codes
    // belong to the same number.
    await this.sendCode(this.sentTo(), whatsappOtp ? 'whatsapp' : 'sms', 'swal.Please wait');
  });

  readonly verify = oneAtATime(async () => {
    // A code of the wrong length is turned down here and costs no request. The China edition keeps
    // what was typed, the other clears it.
    if (this.veri_code().length !== codeLength) {
      const china = this.edition.is('china');
      if (!china) this.veri_code.set('');
      return this.refuse('swal.Hmm', china ? 'swal.You entered a wrong code' : 'swal.Please enter OTP code');
    }
    const result = await this.ask('swal.Please wait', this.binding.bind(this.sentTo(), this.veri_code()));
    if (result === 'refused') return this.refuse('swal.Hmm', 'swal.You entered a wrong code');
    // `lost` and `taken` were already reported by `ask`, so they end here without a second
    // message.
    if (result !== 'done') return;
    // The check-in page opens its list of outlets, which would lie over the welcome.
    const text = 'swal.We cant wait to see you on stage!';
    await this.dialogs.message({ icon: 'success', title: 'swal.Welcome on board', text });
    await this.nav.navigateRoot(this.edition.path('landing'));
  });

  private async sendCode(phone: PhoneNumber, channel: Channel, message: string): Promise<void> {
    const result = await this.ask(message, this.binding.sendCode(phone, channel));
    if (result === 'refused') this.tellFailure();
    if (result !== 'done') return;
    // Reached only after a code was sent: a failed attempt leaves the step, the recipient and the
    // typed code as they were. The old entry is cleared because a new code is on its way.
    this.sentTo.set(phone);
    this.channel.set(channel);
    this.veri_code.set('');
    this.verified.set(true);
    this.countdown.start();
    // The cover gives the focus back to where it was.
    setTimeout(() => this.codeField()?.focus(), 500);
  }

  /** Covers the page for one step; the guest is told of what every step can run into. */
  private async ask(message: string, step: Promise<CodeResult>): Promise<CodeResult> {
    // The step is already running when the cover goes up. `load` returns the function that lifts
    // it, and `finally` calls that on success and failure alike, before a message is shown below.
    const result = await step.finally(this.dialogs.load(message));
    if (result === 'lost') this.tellFailure();
    if (result === 'taken') {
      // Not awaited, so the caller gets the result while the message may still be open.
      void this.refuse('swal.Sorry! This phone number already been used by another account');
    }
    return result;
  }

  private tellFailure(): void {
    void this.refuse('swal.Something Went Wrong', 'swal.Please try again later');
  }

  private refuse(title: string, text?: string): Promise<void> {
    return this.dialogs.message({ icon: 'error', title, text });
  }
}
