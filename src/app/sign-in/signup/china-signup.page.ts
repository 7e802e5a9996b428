/*
 * Collects a profile through the sign-up form and posts it together with the phone number that the
 * page receives as inputs. The page and the fields inside the form share one `Profile`, which the
 * page provides, so the form's `confirm` event carries no data. A new page starts with a new
 * `Profile`.
 */
import { Component, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { blankPicture } from '../../../environments/environment';
import { Dialogs } from '../../core/overlays/dialogs';
import { oneAtATime } from '../../core/one-at-a-time';
import { AppRegistration } from '../app-registration';
import { Profile } from '../profile/profile';
import { SignupForm } from './signup-form';

/** Makes a user of the China edition for a phone number that was verified just before. */
@Component({
  selector: 'app-china-signup',
  imports: [SignupForm],
  providers: [Profile],
  template: `<app-signup-form (confirm)="confirm()" />`,
})
export class ChinaSignupPage {
  private readonly registration = inject(AppRegistration);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly profile = inject(Profile);

  /** "+86" */
  readonly country_code = input('');
  /** Without the calling code. */
  readonly phone_number = input('');
  /** The short id of whoever sent the new user. */
  readonly referralid = input<string>();

  readonly confirm = oneAtATime(async () => {
    if (!this.profile.isComplete()) {
      // Returns before anything is sent, so an incomplete profile makes no request and uploads no
      // photo.
      return this.dialogs.message({ text: 'swal.Everything must be filled up' });
    }
    // The calling code and the number travel in separate fields. A profile without a stored
    // picture gets `blankPicture`, and a missing referrer becomes an empty string.
    const isIn = await this.registration.send('/user/createNewUser', async () => ({
      name: this.profile.name(),
      gender: this.profile.gender(),
      dob: this.profile.dob(),
      picture: (await this.profile.storedPicture()) || blankPicture,
      phone_country: this.country_code(),
      phone_number: this.phone_number(),
      referral_code: this.referralid() ?? '',
    }));
    if (isIn) await this.nav.navigateRoot('china-landing', { animationDirection: 'forward' });
  });
}
