/*
 * Signs up a new guest with a name and a gender, using the device's id as username and password. A
 * tap goes through the entrance, which runs the sign-up and hands any failure to `explain`. If the
 * service already knows a guest for this device, `exists` is emitted and the page can show the way
 * back instead. Both outcomes mark the device as having its guest.
 */
import { Component, computed, inject, output, signal } from '@angular/core';
import { FormField, disabled, form, maxLength, validate } from '@angular/forms/signals';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe, translate } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { shuffleOutline } from 'ionicons/icons';
import { SsoService } from '../../core/account/sso.service';
import { Dialogs } from '../../core/overlays/dialogs';
import { longestName } from '../../core/records/user';
import { DataService } from '../../core/session/data.service';
import { Check } from '../../ui/check';
import { Field } from '../../ui/field';
import { Form, Submit } from '../../ui/form';
import { Segment } from '../../ui/segment';
import { CallingCode } from '../../shared/calling-code/calling-code';
import { Entrance } from '../entrance';
import { digitsOf } from '../phone-number';
import { SignInCompletion, failureMessage, refusalOf } from '../sign-in-completion';
import { TermsLinks } from '../terms-links';
import { guestId } from './guest-id';
import { randomName } from './random-name';

/** The service's code for a device that has its guest account already. */
const guestExists = 10011;

/** A name is enough: it makes a guest account that belongs to this device. */
@Component({
  selector: 'app-new-guest',
  imports: [Check, Field, Form, FormField, IonIcon, Segment, Submit, TermsLinks, TranslatePipe],
  templateUrl: './new-guest.html',
  styleUrl: './new-guest.css',
})
export class NewGuest {
  private readonly sso = inject(SsoService);
  private readonly completion = inject(SignInCompletion);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly callingCode = inject(CallingCode);
  protected readonly entrance = inject(Entrance);

  /** The device has a guest already, who can come back in. */
  readonly exists = output();

  /** The gender is "F", "M", or "O" for guests who do not say. */
  private readonly draft = signal({ name: '', gender: 'F' });
  protected readonly fields = form(this.draft, (path) => {
    maxLength(path.name, longestName);
    // With "O" there is nothing to choose between "F" and "M". The sign-up reads the draft itself,
    // so "O" is still sent while the field is disabled.
    disabled(path.gender, { when: ({ value }) => value() === 'O' });
    // A name of nothing but spaces counts as missing, because the sign-up trims it and would send
    // an empty one.
    validate(path.name, ({ value }) =>
      value().trim() ? undefined : { kind: 'required', message: 'login-new.guest name is required' },
    );
  });

  private readonly female = translate('login-new.Female');
  private readonly male = translate('login-new.Male');
  /**
   * The labels are signals, so the choices are made anew when the language changes.
   */
  protected readonly genders = computed(() => [
    { value: 'F', label: this.female() as string },
    { value: 'M', label: this.male() as string },
  ]);

  constructor() {
    addIcons({ shuffleOutline });
  }

  protected generateRandomName(): void {
    this.fields.name().value.set(randomName());
  }

  readonly guestLogin = () =>
    this.entrance.enter(
      () => this.signUp(),
      (error) => this.explain(error),
    );

  private async signUp(): Promise<void> {
    // Read before the first await, so that typing during the request can't change what is sent.
    const { name, gender } = this.draft();
    const id = await guestId();
    const reply = await this.sso.register({
      username: id,
      password: id,
      detail: { firstName: name.trim(), gender },
      country_code: digitsOf(this.callingCode.code()),
      is_guest: true,
    });
    // The account was made a moment ago as a guest's, and its role isn't checked, unlike at a
    // sign-in by password.
    await this.completion.finish(reply, { checkRole: false });
    // Reached only when `finish` went through. False means that the device has a guest account,
    // which ReturningGuest relies on.
    this.data.updateGuestOpt(false);
  }

  private explain(error: unknown): void {
    const { code, message } = refusalOf(error);
    if (code !== guestExists) return void this.dialogs.message(failureMessage(error, message));
    const title = 'swal.Guest Exists';
    const text = 'swal.Please login as guest';
    void this.dialogs.message({ icon: 'warning', firm: true, title, text });
    // Set before the face changes: with the option at false and no guest among the saved accounts,
    // ReturningGuest offers to continue as the guest.
    this.data.updateGuestOpt(false);
    this.exists.emit();
  }
}
