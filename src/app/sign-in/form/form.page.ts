import { Component, computed, inject, input, linkedSignal, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { SsoService } from '../../core/account/sso.service';
import { goBack } from '../../core/navigation/go-back';
import { Dialogs } from '../../core/overlays/dialogs';
import { DataService } from '../../core/session/data.service';
import { SignOut } from '../../core/session/sign-out';
import { CalmTap } from '../../ui/calm-tap';
import { Field } from '../../ui/field';
import { PageHeader } from '../../ui/page-header';
import { StageLight } from '../../ui/stage-light';
import { isEmailAddress } from '../email';
import { NewPasswordFields } from '../new-password-fields';
import { refusalOf } from '../sign-in-completion';

/** Completes what the account service still asks of an account; from the profile, it changes the password. */
@Component({
  selector: 'app-form',
  imports: [
    IonContent,
    FormsModule,
    TranslatePipe,
    CalmTap,
    Field,
    NewPasswordFields,
    PageHeader,
    StageLight,
  ],
  templateUrl: './form.page.html',
})
export class FormPage {
  private readonly sso = inject(SsoService);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly signOut = inject(SignOut);

  /** "back" when the user came by choice and may leave again; otherwise the way out is signing out. */
  readonly method = input('');
  readonly action = input([], { transform: readActions });

  protected readonly user = this.data.SSOuserInfo.signal;
  private readonly knownEmail = computed(() => this.user().email ?? '');
  /** The record is loaded anew while the guest types, mostly with the same address. */
  protected readonly email = linkedSignal(this.knownEmail);
  protected readonly pass = signal('');
  protected readonly emailError = signal('');
  /** There when a password is asked for. */
  private readonly passwordFields = viewChild(NewPasswordFields);

  protected readonly asksEmail = computed(() => this.checkAction('UPDATE_EMAIL'));
  protected readonly asksPassword = computed(() => this.checkAction('UPDATE_PASSWORD'));

  checkAction(name: string): boolean {
    return this.action().includes(name);
  }

  async confirm(): Promise<void> {
    if (this.asksEmail() && !this.checkEmail()) return;
    this.dialogs.wait('swal.Please wait', 'swal.We are updating your profile');
    const faults: string[] = [];
    if (this.asksEmail()) faults.push(await this.updateEmail());
    const passwordFits = this.passwordFields()?.check() ?? true;
    if (this.asksPassword() && passwordFits) faults.push(await this.updatePassword());
    this.dialogs.endWait();

    const fault = faults.find(Boolean);
    if (fault) await this.dialogs.message({ icon: 'error', text: fault });
    else if (passwordFits) await this.done();
  }

  protected leave(): void {
    if (this.method() === 'back') void goBack(this.nav, 'tabs/profile');
    else void this.signOut.ask();
  }

  private checkEmail(): boolean {
    const email = this.email();
    this.emailError.set(email && !isEmailAddress(email.trim()) ? 'register.Incorrect Email Format' : '');
    if (!email) void this.dialogs.message({ icon: 'error', text: 'swal.Everything must be filled up' });
    return !!email && !this.emailError();
  }

  /** Both updates give the text to show when they fail. */
  private async updateEmail(): Promise<string> {
    const { firstName, description, thumbnail, mobileIsoCode, mobileNumber, gender, job, dob } = this.user();
    const profile = { firstName, description, thumbnail, mobileIsoCode, mobileNumber, gender, job };
    const record = { ...profile, email: this.email().trim(), dob: dob?.slice(0, 10) };
    try {
      const { status } = await this.sso.updateUserInfo(record);
      return status === 'SUCCESS' ? '' : 'swal.Email update failed';
    } catch (error) {
      return refusal(error);
    }
  }

  private async updatePassword(): Promise<string> {
    try {
      await this.sso.updatePassword({ username: this.user().mobileNumber ?? '', password: this.pass() });
      return '';
    } catch (error) {
      return refusal(error);
    }
  }

  private async done(): Promise<void> {
    await this.dialogs.message({ icon: 'success', title: 'swal.Success', text: 'swal.Profile updated' });
    await goBack(this.nav, 'landing');
  }
}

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
  const told = code === 10012 || code === 20001;
  return (told && message) || 'swal.An error occurred. Please try again later';
}
