import { Component, inject, input, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { AccountTokens, SsoService } from '../../core/account/sso.service';
import { thisDevice } from '../../core/account/this-device';
import { TokenService } from '../../core/account/token.service';
import { Dialogs } from '../../core/overlays/dialogs';
import { SsoReply, isUndecided } from '../../core/http/api-reply';
import { oneAtATime } from '../../core/one-at-a-time';
import { Field } from '../../ui/field';
import { isEmailAddress } from '../email';
import { NewPasswordFields } from '../new-password-fields';
import { digitsOf, fullNumber } from '../phone-number';
import { Profile } from '../profile/profile';
import { SignInCompletion, SignInRefused, failureMessage, refusalOf } from '../sign-in-completion';
import { SignupForm } from './signup-form';

/** Makes an account for a phone number that was verified just before. */
@Component({
  selector: 'app-signup',
  imports: [FormsModule, TranslatePipe, Field, NewPasswordFields, SignupForm],
  providers: [Profile],
  templateUrl: './signup.page.html',
})
export class SignupPage {
  private readonly sso = inject(SsoService);
  private readonly tokens = inject(TokenService);
  private readonly completion = inject(SignInCompletion);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly profile = inject(Profile);

  /** "+60" */
  readonly country_code = input('');
  /** Without the calling code. */
  readonly phone_number = input('');
  /** The short id of whoever sent the new user. */
  readonly referralid = input<string>();

  protected readonly email = signal('');
  protected readonly password = signal('');
  protected readonly emailError = signal('');
  private readonly passwordFields = viewChild.required(NewPasswordFields);

  /** Set when the account stands, though the sign-in after it failed: it cannot be made again. */
  private registered = false;
  /** Set when a registration had no answer: the account may stand all the same. */
  private unanswered = false;

  readonly confirm = oneAtATime(async () => {
    if (!this.isFilledIn()) return;
    const uncover = this.dialogs.load('swal.Profile is loading, please wait a moment');
    try {
      if (!this.registered) await this.register();
      await this.completion.renewAppPair();
    } catch (error) {
      // The service's own words are about the registration.
      return this.dialogs.message(failureMessage(error, this.registered ? '' : refusalOf(error).message));
    } finally {
      uncover();
    }
    await this.nav.navigateRoot('landing', { animationDirection: 'forward' });
  });

  private isFilledIn(): boolean {
    this.emailError.set('');
    if (!this.profile.isComplete()) {
      void this.dialogs.message({ text: 'swal.Everything must be filled up' });
      return false;
    }
    if (!isEmailAddress(this.email())) {
      this.emailError.set('register.Incorrect Email Format');
      return false;
    }
    return this.passwordFields().check();
  }

  private async register(): Promise<void> {
    const thumbnail = await this.profile.storedPicture();
    const phone = await fullNumber(this.country_code(), this.phone_number());
    const record = {
      username: phone,
      password: this.password(),
      role: 'APP_PLAYER',
      detail: {
        firstName: this.profile.name(),
        thumbnail,
        email: this.email().trim(),
        mobileIsoCode: digitsOf(this.country_code()),
        mobileNumber: phone,
        dob: this.profile.dob(),
        gender: this.profile.gender()[0],
      },
      device: await thisDevice(),
      referralCode: this.referralid() || undefined,
    };
    const { status, data } = await this.sso
      .register(record)
      .catch((refusal) => this.openMade(phone, refusal));
    if (status !== 'SUCCESS') throw new SignInRefused();
    this.tokens.storeSSOToken(data.accessToken, data.refreshToken);
    this.registered = true;
  }

  /** An account that was made unheard is refused when it is made again. It opens to its password. */
  private async openMade(username: string, refusal: unknown): Promise<SsoReply<AccountTokens>> {
    if (isUndecided(refusal)) this.unanswered = true;
    else if (this.unanswered) {
      return this.completion.askByPassword(username, this.password()).catch(() => Promise.reject(refusal));
    }
    throw refusal;
  }
}
