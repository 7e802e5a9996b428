/*
 * Asks the guest to confirm, has the server delete the account, and on success forgets the saved
 * account, signs out and says so. `ask` leads the way, `isDeleted` settles what an unclear answer
 * means, and `delete` brings the replies of the two editions down to one `Outcome`. Signing out
 * happens after a proven deletion and at no other point; a refusal leaves the session as it was
 * and shows an error.
 */
import { Injectable, inject } from '@angular/core';
import { SavedAccounts } from '../../core/account/saved-accounts';
import { SsoService } from '../../core/account/sso.service';
import { Edition } from '../../core/edition';
import { isLost } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';
import { endedSessions } from '../../core/overlays/silence';
import { SignOut } from '../../core/session/sign-out';

/**
 * 'lost' means that no answer came through, so the account may or may not be gone; 'refused' is a
 * definite no.
 */
type Outcome = 'accepted' | 'refused' | 'lost';

/** Deletes the guest's account, and all that it holds, once they are sure. */
@Injectable({ providedIn: 'root' })
export class AccountDeletion {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly saved = inject(SavedAccounts);
  private readonly signOut = inject(SignOut);
  private readonly sso = inject(SsoService);

  /** When it is done the guest is signed out. */
  async ask(): Promise<void> {
    const isSure = await this.dialogs.confirm({
      icon: 'warning',
      title: 'swal.Account Deletion',
      text: 'swal.Are you sure you want to delete your account',
      yes: 'swal.Delete account',
      grave: true,
    });
    if (!isSure) return;
    const uncover = this.dialogs.load('swal.Please wait');
    // Read before the request goes out, so that `forget` gets the account that was asked about,
    // whatever becomes of the user meanwhile.
    const uid = this.edition.user.value.uid ?? '';
    const isDeleted = await this.isDeleted();
    // Uncovered in both outcomes, before any message opens.
    uncover();
    if (!isDeleted) {
      return this.dialogs.message({ icon: 'error', title: 'swal.Something Went Wrong' });
    }
    this.saved.forget(uid);
    this.signOut.now();
    const title = 'swal.Your account has been deleted';
    await this.dialogs.message({ icon: 'success', title, parting: true });
  }

  /** When the answer is lost, asking once more tells: whoever is gone has no session either. */
  private async isDeleted(): Promise<boolean> {
    const outcome = await this.delete();
    if (outcome !== 'lost') return outcome === 'accepted';
    // Taken between the two tries, so that a session ending during the second one shows up as a
    // difference. Lost, then refused with the session ended counts as deleted; lost twice with the
    // session still running does not.
    const session = endedSessions();
    return (await this.delete()) === 'accepted' || session !== endedSessions();
  }

  private async delete(): Promise<Outcome> {
    if (this.edition.is('china')) return (await this.backend.send('/user/inactiveUser')).is;
    // A reply without a status counts as success. A rejected request is sorted by `isLost`, so an
    // error that did reach the server is a refusal and is not tried again.
    return this.sso.deleteUser().then(
      ({ status = 'SUCCESS' }) => (status === 'SUCCESS' ? 'accepted' : 'refused'),
      (error) => (isLost(error) ? 'lost' : 'refused'),
    );
  }
}
