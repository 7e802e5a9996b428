/*
 * Brings somebody back by password, as the device's guest, or with the tokens of a saved account.
 * Each way runs inside the entrance, so only one can be under way and its failure ends in a
 * message. The saved accounts are read into a signal at the start, and the ways offered on the
 * page are computed from it. A saved account is dropped only when the service has clearly turned
 * it down.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { FormField, form } from '@angular/forms/signals';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { SavedAccount, SavedAccounts } from '../../core/account/saved-accounts';
import { Dialogs } from '../../core/overlays/dialogs';
import { isUndecided } from '../../core/http/api-reply';
import { Sheets } from '../../core/overlays/sheets';
import { routeUrl } from '../../core/navigation/route-url';
import { DataService } from '../../core/session/data.service';
import { CalmTap } from '../../ui/calm-tap';
import { Form, Submit } from '../../ui/form';
import { PasswordField } from '../../ui/password-field';
import { Picture } from '../../ui/picture';
import { CallingCode } from '../../shared/calling-code/calling-code';
import { PhoneField } from '../../shared/calling-code/phone-field';
import { credentialsRules, noNumber, usernameOf } from '../credentials';
import { Entrance } from '../entrance';
import { hasLetter } from '../phone-number';
import { SignInCompletion, failureMessage } from '../sign-in-completion';
import { guestId } from './guest-id';
import { waysBack } from './ways-back';

/** For those who have been here before: by password, or with an account that this device remembers. */
@Component({
  selector: 'app-returning-guest',
  imports: [CalmTap, Form, FormField, PasswordField, PhoneField, Picture, Submit, TranslatePipe],
  templateUrl: './returning-guest.html',
  styleUrl: './returning-guest.css',
})
export class ReturningGuest {
  private readonly completion = inject(SignInCompletion);
  private readonly savedAccounts = inject(SavedAccounts);
  private readonly dialogs = inject(Dialogs);
  private readonly sheets = inject(Sheets);
  private readonly nav = inject(NavController);
  private readonly callingCode = inject(CallingCode);
  protected readonly entrance = inject(Entrance);

  private readonly draft = signal({ login: '', password: '' });
  protected readonly fields = form(this.draft, credentialsRules);
  /**
   * A letter in the login means an e-mail address rather than a phone number.
   */
  protected readonly emailTrigger = computed(() => hasLetter(this.draft().login));

  /**
   * A copy taken when the component is made. Later changes to the saved accounts show only after
   * it is set again, as lastLogin does.
   */
  protected readonly accountHistory = signal(this.savedAccounts.list());
  /**
   * False once the device has a guest account, so `guestCanReturn` negates it.
   */
  private readonly guestOpt = inject(DataService).guestOptInfo.signal;
  /** The device has a guest account that is not among the saved ones. */
  private readonly guestCanReturn = computed(
    () => !this.guestOpt() && !this.accountHistory().some(({ isGuest }) => isGuest),
  );
  protected readonly ways = computed(() => waysBack(this.accountHistory(), this.guestCanReturn()));

  readonly emailLogin = async () => {
    const username = await usernameOf(this.draft().login, this.callingCode);
    // Stops before the entrance: no overlay, no request. The error is returned so that the form
    // can show it under the login field.
    if (!username) return noNumber(this.fields.login);
    return this.entrance.enter(
      () => this.signIn(username, this.draft().password.trim()),
      (error) => this.explain(error),
    );
  };

  async guestManualLogin(): Promise<void> {
    await this.entrance.enter(
      async () => {
        // Asked for inside the entrance, so that a phone that tells no id ends in a message like
        // any other failure.
        const id = await guestId();
        await this.signIn(id, id);
      },
      (error) => this.explain(error),
    );
  }

  /**
   * Takes only the uid. The tokens are looked up at the moment of the sign-in, since those in the
   * listed account may have been renewed since.
   */
  async lastLogin({ uid }: SavedAccount): Promise<void> {
    await this.entrance.enter(
      () => this.completion.exchange(this.savedAccounts.tokensOf(uid)),
      (error) => {
        // Whoever is without a network today may come back with this account tomorrow.
        if (isUndecided(error)) return this.explain(error);
        // Forget first, then list again: the other way round, the page would go on offering the
        // dropped account.
        this.savedAccounts.forget(uid);
        this.accountHistory.set(this.savedAccounts.list());
        const title = 'swal.This account is no longer valid. Please log in again.';
        void this.dialogs.message({ icon: 'error', firm: true, title });
      },
    );
  }

  protected async viewMore(): Promise<void> {
    // The sheet's code is loaded only when it is opened.
    const sheet = () => import('./account-sheet').then((m) => m.AccountSheet);
    const choices = { accounts: this.accountHistory(), guest: this.guestCanReturn() };
    const account = await this.sheets.open(sheet, choices);
    // A sheet closed without a choice gives no account, and then nothing happens.
    if (account === 'guest') await this.guestManualLogin();
    else if (account) await this.lastLogin(account);
  }

  protected phoneMode(mode: 'login' | 'forgot' | 'register'): void {
    // An e-mail address is no use on the phone page, so an empty phone is passed on for it. A
    // number goes along just as it was typed.
    const phone = this.emailTrigger() ? '' : this.draft().login;
    // After a reset the page is here again, and the forgotten password would be tried once more.
    if (mode === 'forgot') this.fields.password().value.set('');
    const country_code = this.callingCode.known();
    void this.nav.navigateForward(routeUrl('login-signup', { mode, country_code, phone }));
  }

  private async signIn(username: string, password: string): Promise<void> {
    // Both steps are awaited here, so a wrong password and a refusal in `finish` reach the same
    // `explain`. `finish` is left to check the role, which is how an account of the staff is
    // turned away.
    await this.completion.finish(await this.completion.askByPassword(username, password));
  }

  private explain(error: unknown): void {
    void this.dialogs.message(failureMessage(error));
  }
}
