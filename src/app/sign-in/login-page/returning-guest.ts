import { Component, computed, inject, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { SavedAccount, SavedAccounts } from '../../core/account/saved-accounts';
import { Dialogs } from '../../core/overlays/dialogs';
import { isUndecided } from '../../core/http/api-reply';
import { routeUrl } from '../../core/navigation/route-url';
import { DataService } from '../../core/session/data.service';
import { CalmTap } from '../../ui/calm-tap';
import { PasswordField } from '../../ui/password-field';
import { Picture } from '../../ui/picture';
import { CallingCode } from '../../shared/calling-code/calling-code';
import { PhoneField } from '../../shared/calling-code/phone-field';
import { hasLetter, isEmailAddress } from '../email';
import { Entrance } from '../entrance';
import { fullNumber } from '../phone-number';
import { SignInCompletion, failureMessage } from '../sign-in-completion';
import { askAccount } from './account-sheet';
import { guestId } from './guest-id';
import { waysBack } from './ways-back';

/** For those who have been here before: by password, or with an account that this device remembers. */
@Component({
  selector: 'app-returning-guest',
  imports: [CalmTap, PasswordField, PhoneField, Picture, TranslatePipe],
  templateUrl: './returning-guest.html',
  styleUrl: './returning-guest.css',
})
export class ReturningGuest {
  private readonly completion = inject(SignInCompletion);
  private readonly savedAccounts = inject(SavedAccounts);
  private readonly dialogs = inject(Dialogs);
  private readonly sheets = inject(ModalController);
  private readonly nav = inject(NavController);
  private readonly callingCode = inject(CallingCode);
  protected readonly entrance = inject(Entrance);

  /** A phone number or an e-mail address. */
  protected readonly login = signal('');
  protected readonly emailTrigger = computed(() => hasLetter(this.login()));
  protected readonly password = signal('');
  protected readonly emailError = signal('');
  protected readonly passwordError = signal('');

  protected readonly accountHistory = signal(this.savedAccounts.list());
  private readonly guestOpt = inject(DataService).guestOptInfo.signal;
  /** The device has a guest account that is not among the saved ones. */
  private readonly guestCanReturn = computed(
    () => !this.guestOpt() && !this.accountHistory().some(({ isGuest }) => isGuest),
  );
  protected readonly ways = computed(() => waysBack(this.accountHistory(), this.guestCanReturn()));

  protected textCheck(text: string): void {
    this.login.set(text);
    if (!this.emailTrigger()) this.emailError.set('');
  }

  async emailLogin(): Promise<void> {
    if (!this.isFilledIn()) return;
    await this.entrance.enter(
      async () => this.signIn(await this.username(), this.password().trim()),
      (error) => this.explain(error),
    );
  }

  async guestManualLogin(): Promise<void> {
    await this.entrance.enter(
      async () => {
        const id = await guestId();
        await this.signIn(id, id);
      },
      (error) => this.explain(error),
    );
  }

  async lastLogin({ uid }: SavedAccount): Promise<void> {
    await this.entrance.enter(
      () => this.completion.exchange(this.savedAccounts.tokensOf(uid)),
      (error) => {
        // Whoever is without a network today may come back with this account tomorrow.
        if (isUndecided(error)) return this.explain(error);
        this.savedAccounts.forget(uid);
        this.accountHistory.set(this.savedAccounts.list());
        const title = 'swal.This account is no longer valid. Please log in again.';
        void this.dialogs.message({ icon: 'error', firm: true, title });
      },
    );
  }

  protected async viewMore(): Promise<void> {
    const account = await askAccount(this.sheets, this.accountHistory(), this.guestCanReturn());
    if (account === 'guest') await this.guestManualLogin();
    else if (account) await this.lastLogin(account);
  }

  protected phoneMode(mode: 'login' | 'forgot' | 'register'): void {
    const phone = this.emailTrigger() ? '' : this.login();
    // After a reset the page is here again, and the forgotten password would be tried once more.
    if (mode === 'forgot') this.password.set('');
    void this.nav.navigateForward(routeUrl('login-signup', { mode, phone }));
  }

  private isFilledIn(): boolean {
    const wrongEmail = this.emailTrigger() && !isEmailAddress(this.login());
    this.emailError.set(
      !this.login() ? 'login-new.email or phone is required' : wrongEmail ? 'login-new.valid email' : '',
    );
    this.passwordError.set(this.password() ? '' : 'login-new.password is required');
    return !this.emailError() && !this.passwordError();
  }

  private async username(): Promise<string> {
    const login = this.login().trim();
    return this.emailTrigger() ? login : fullNumber(this.callingCode.code(), login);
  }

  private async signIn(username: string, password: string): Promise<void> {
    await this.completion.finish(await this.completion.askByPassword(username, password));
  }

  private explain(error: unknown): void {
    void this.dialogs.message(failureMessage(error));
  }
}
