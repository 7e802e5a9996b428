/*
 * Collects the details of a new account for the number passed in through the inputs, and registers
 * it with the service that fits the edition. One draft signal feeds the form, whose rules cover
 * the user and the login, and `confirm` reads the same signal back. Only a truthy answer from the
 * registration leads on to the landing page.
 */
import { Component, inject, input, signal } from '@angular/core';
import { FormField, apply, form, hidden, required } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { SignOut } from '../../core/session/sign-out';
import { Field } from '../../ui/field';
import { Form, Submit } from '../../ui/form';
import { PageHeader } from '../../ui/page-header';
import { StageLight } from '../../ui/stage-light';
import { AppRegistration } from '../app-registration';
import { emailRules } from '../email-rules';
import { NewPasswordFields, firstPasswordRules, newPasswordRules, noPassword } from '../new-password-fields';
import { newUserRules, nobody } from '../new-user/new-user';
import { NewUserFields } from '../new-user/new-user-fields';
import { ChinaRegistration, InternationalRegistration, Registration } from './registration';

/** Makes an account for a phone number that was verified just before. */
@Component({
  selector: 'app-signup',
  imports: [
    Field,
    Form,
    FormField,
    IonContent,
    NewPasswordFields,
    NewUserFields,
    PageHeader,
    StageLight,
    Submit,
    TranslatePipe,
  ],
  providers: [AppRegistration, ChinaRegistration, InternationalRegistration],
  templateUrl: './signup.page.html',
})
export class SignupPage {
  private readonly edition = inject(Edition);
  private readonly nav = inject(NavController);
  /**
   * Chosen once, while the page is built, so `edition` has to stay declared above it. Both classes
   * are provided by the component, which ties their instances to this page.
   */
  private readonly registration = inject<Registration>(
    this.edition.is('china') ? ChinaRegistration : InternationalRegistration,
  );
  protected readonly signOut = inject(SignOut);

  /** "+60" */
  readonly country_code = input('');
  /** Without the calling code. */
  readonly phone_number = input('');
  /** The short id of whoever sent the new user. */
  readonly referralid = input<string>();

  readonly draft = signal({ user: nobody, login: { email: '', password: noPassword } });
  protected readonly fields = form(this.draft, (path) => {
    apply(path.user, newUserRules);
    // The China edition signs people in by their number alone.
    hidden(path.login, { when: () => this.edition.is('china') });
    // These rules stand for both editions. Errors of a hidden field do not count towards the
    // validity of its parent, so an empty email does not hold up the China edition.
    required(path.login.email);
    apply(path.login.email, emailRules);
    apply(path.login.password, newPasswordRules);
    apply(path.login.password, firstPasswordRules);
  });

  readonly confirm = async () => {
    const { user, login } = this.draft();
    const isIn = await this.registration.register({
      ...user,
      name: user.name.trim(),
      email: login.email,
      password: login.password.password,
      country_code: this.country_code(),
      phone_number: this.phone_number(),
      referralid: this.referralid(),
    });
    // A falsy answer keeps the guest on the page with the draft untouched. Going by root replaces
    // the stack, so going back does not lead to the finished form.
    if (isIn) await this.nav.navigateRoot(this.edition.path('landing'), { animationDirection: 'forward' });
  };
}
