/*
 * Changes the e-mail address, the password or both, depending on the actions in the input. The
 * actions decide which fields are hidden, and only the fields that show are sent. The two updates
 * run one after the other and return their failure as a text, so a refused address does not stop
 * the password. In the end the first failure is shown in one alert, or the user is told of success
 * and taken back.
 */
import { Component, computed, inject, input } from '@angular/core';
import { FormField, apply, form, hidden, required } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { SsoService } from '../../core/account/sso.service';
import { isoDay } from '../../core/days';
import { isLost } from '../../core/http/api-reply';
import { goBack } from '../../core/navigation/go-back';
import { Dialogs } from '../../core/overlays/dialogs';
import { DataService } from '../../core/session/data.service';
import { SignOut } from '../../core/session/sign-out';
import { draftOf } from '../../ui/draft-of';
import { Field } from '../../ui/field';
import { Form, Submit } from '../../ui/form';
import { PageHeader } from '../../ui/page-header';
import { StageLight } from '../../ui/stage-light';
import { emailRules } from '../email-rules';
import { NewPasswordFields, firstPasswordRules, newPasswordRules, noPassword } from '../new-password-fields';
import { SignInCompletion, refusalOf } from '../sign-in-completion';

/** Completes what the account service still asks of an account; from the profile, it changes the password. */
@Component({
  selector: 'app-form',
  imports: [
    Field,
    Form,
    FormField,
    IonContent,
    NewPasswordFields,
    PageHeader,
    StageLight,
    Submit,
    TranslatePipe,
  ],
  templateUrl: './form.page.html',
})
export class FormPage {
  private readonly sso = inject(SsoService);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly signOut = inject(SignOut);
  private readonly completion = inject(SignInCompletion);

  /** "back" when the user came by choice and may leave again; otherwise the way out is signing out. */
  readonly method = input('');
  /**
   * Comes as JSON text, such as '["UPDATE_EMAIL"]', and is read as a list of names.
   */
  readonly action = input([], { transform: readActions });

  private readonly user = this.data.SSOuserInfo.signal;
  private readonly draft = draftOf(
    computed(() => ({ email: this.user().email ?? '', password: noPassword })),
  );
  protected readonly fields = form(this.draft, (path) => {
    // A hidden field doesn't count towards the validity of the form. Without this, an empty
    // address that nobody asked for would block a change of the password.
    hidden(path.email, { when: () => !this.checkAction('UPDATE_EMAIL') });
    // The e-mail rules let an empty address pass, so it has to be required separately.
    required(path.email);
    apply(path.email, emailRules);
    hidden(path.password, { when: () => !this.checkAction('UPDATE_PASSWORD') });
    apply(path.password, newPasswordRules);
    apply(path.password, firstPasswordRules);
  });

  checkAction(name: string): boolean {
    return this.action().includes(name);
  }

  /**
   * An arrow function keeps its "this" when the template hands it on as a value.
   */
  readonly confirm = async () => {
    this.dialogs.wait('swal.Please wait', 'swal.We are updating your profile');
    const faults: string[] = [];
    if (!this.fields.email().hidden()) faults.push(await this.updateEmail());
    if (!this.fields.password().hidden()) faults.push(await this.updatePassword());
    // A failed call comes back as a text and not as an exception, so the waiting dialog is closed
    // before either result is shown.
    this.dialogs.endWait();

    // Success is an empty text, so the first text with content is the first failure: ['', 'x']
    // gives 'x'.
    const fault = faults.find(Boolean);
    if (fault) void this.dialogs.message({ icon: 'error', text: fault });
    else void this.done();
  };

  protected leave(): void {
    if (this.method() === 'back') void goBack(this.nav, 'tabs/profile');
    else void this.signOut.ask();
  }

  /** Both updates give the text to show when they fail. */
  private async updateEmail(): Promise<string> {
    const { firstName, description, thumbnail, mobileIsoCode, mobileNumber, gender, job, dob } = this.user();
    const profile = { firstName, description, thumbnail, mobileIsoCode, mobileNumber, gender, job };
    // The rules check the trimmed address, so the trimmed one has to be sent and compared as well.
    const email = this.draft().email.trim();
    // The address goes out together with the rest of the profile as the account has it. A missing
    // birthday is sent as undefined, not as an empty text.
    const record = { ...profile, email, dob: isoDay(dob) || undefined };
    try {
      const { status } = await this.sso.updateUserInfo(record);
      // The service can also say no in an ordinary reply, without an exception.
      return status === 'SUCCESS' ? '' : 'swal.Email update failed';
    } catch (error) {
      // It may have been done, though nobody heard of it.
      const account = isLost(error) ? await this.sso.getUserInfo().catch(() => undefined) : undefined;
      // Only a lost answer makes the page look at the account. If that has the new address, the
      // update went through; if it can't be read either, the failure stands.
      return account?.data?.email === email ? '' : refusal(error);
    }
  }

  private async updatePassword(): Promise<string> {
    // The password belongs to the phone number, which is the username here.
    const { mobileNumber: username = '' } = this.user();
    const { password } = this.draft().password;
    try {
      await this.sso.updatePassword({ username, password });
      return '';
    } catch (error) {
      // After a lost answer the new password is tried: if it opens the account, the change was
      // made. An outright refusal is not followed by such a try.
      const isSet = isLost(error) && (await this.completion.opens(username, password));
      return isSet ? '' : refusal(error);
    }
  }

  private async done(): Promise<void> {
    await this.dialogs.message({ icon: 'success', title: 'swal.Success', text: 'swal.Profile updated' });
    // Waits for the success message first, so that the page doesn't change underneath it.
    await goBack(this.nav, 'landing');
  }
}

/**
 * Whatever is not a JSON array asks for nothing: a missing value is read as '[]', broken JSON ends
 * in the catch, and an object such as '{}' gives an empty list.
 */
function readActions(json: string | undefined): string[] {
  try {
    const actions: unknown = JSON.parse(json ?? '[]');
    return Array.isArray(actions) ? actions : [];
  } catch {
    return [];
  }
}

/** The service's own words where they are meant for the user. */
function refusal(error: unknown): string {
  const { code, message } = refusalOf(error);
  // Only these two codes bring a message that is shown. Code 1 with "not for the user" gives the
  // general text, and so does code 10012 without a message.
  const told = code === 10012 || code === 20001;
  return (told && message) || 'swal.An error occurred. Please try again later';
}
