import { Injectable, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { blankPicture } from '../../../environments/environment';
import { AccountTokens, SsoService } from '../../core/account/sso.service';
import { thisDevice } from '../../core/account/this-device';
import { TokenService } from '../../core/account/token.service';
import { SsoReply, isUndecided } from '../../core/http/api-reply';
import { Dialogs } from '../../core/overlays/dialogs';
import { Photos } from '../../core/photos/photos';
import { AppRegistration } from '../app-registration';
import { NewUser } from '../new-user/new-user';
import { digitsOf, readNumber } from '../phone-number';
import { SignInCompletion, SignInRefused, failureMessage, refusalOf } from '../sign-in-completion';

export interface Newcomer extends NewUser {
  email: string;
  password: string;
  /** "+60" */
  country_code: string;
  /** Without the calling code. */
  phone_number: string;
  /** The short id of whoever sent the new user. */
  referralid?: string;
}

/** Makes an account for a phone number that was verified just before. Each page provides its own. */
export abstract class Registration {
  /** True when the new user is in; otherwise the guest was told why not. */
  abstract register(newcomer: Newcomer): Promise<boolean>;
}

@Injectable()
export class InternationalRegistration extends Registration {
  private readonly sso = inject(SsoService);
  private readonly tokens = inject(TokenService);
  private readonly completion = inject(SignInCompletion);
  private readonly dialogs = inject(Dialogs);
  private readonly photos = inject(Photos);

  /** Set when the account stands, though the sign-in after it failed: it cannot be made again. */
  private registered = false;
  /** Set when a registration had no answer: the account may stand all the same. */
  private unanswered = false;

  async register(newcomer: Newcomer): Promise<boolean> {
    const uncover = this.dialogs.load('swal.Profile is loading, please wait a moment');
    try {
      if (!this.registered) await this.makeAccount(newcomer);
      await this.completion.renewAppPair();
      return true;
    } catch (error) {
      // The service's own words are about the registration.
      void this.dialogs.message(failureMessage(error, this.registered ? '' : refusalOf(error).message));
      return false;
    } finally {
      uncover();
    }
  }

  private async makeAccount(newcomer: Newcomer): Promise<void> {
    const { name, email, password, country_code, phone_number, dob, gender, referralid } = newcomer;
    const thumbnail = await this.photos.addressOf(newcomer.picture);
    const phone = (await readNumber(country_code, phone_number))?.whole ?? '';
    const record = {
      username: phone,
      password,
      role: 'APP_PLAYER',
      detail: {
        firstName: name,
        thumbnail,
        email: email.trim(),
        mobileIsoCode: digitsOf(country_code),
        mobileNumber: phone,
        dob,
        gender: gender[0],
      },
      device: await thisDevice(),
      referralCode: referralid || undefined,
    };
    const { status, data } = await this.sso
      .register(record)
      .catch((refusal) => this.openMade(phone, password, refusal));
    if (status !== 'SUCCESS') throw new SignInRefused();
    this.tokens.storeSSOToken(data.accessToken, data.refreshToken);
    this.registered = true;
  }

  /** An account that was made unheard is refused when it is made again. It opens to its password. */
  private async openMade(
    username: string,
    password: string,
    refusal: unknown,
  ): Promise<SsoReply<AccountTokens>> {
    if (isUndecided(refusal)) this.unanswered = true;
    else if (this.unanswered) {
      return this.completion.askByPassword(username, password).catch(() => Promise.reject(refusal));
    }
    throw refusal;
  }
}

@Injectable()
export class ChinaRegistration extends Registration {
  private readonly registration = inject(AppRegistration);
  private readonly nav = inject(NavController);
  private readonly photos = inject(Photos);

  async register(newcomer: Newcomer): Promise<boolean> {
    const { name, gender, dob, picture, country_code, phone_number, referralid } = newcomer;
    const outcome = await this.registration.send('/user/createNewUser', async () => ({
      name,
      gender,
      dob,
      picture: (await this.photos.addressOf(picture)) || blankPicture,
      phone_country: country_code,
      phone_number,
      referral_code: referralid ?? '',
    }));
    if (outcome === 'exists') await this.nav.navigateRoot('china-login');
    return outcome === 'in';
  }
}
