import { Injectable, inject } from '@angular/core';
import { TokenService } from '../account/token.service';
import { Edition } from '../edition';

/** The way out of a session that pages offer. What serves the user ends by itself, with the tokens. */
@Injectable({ providedIn: 'root' })
export class SignOut {
  private readonly edition = inject(Edition);
  private readonly tokens = inject(TokenService);

  /** Asks first; true when the user has left. */
  async ask(): Promise<boolean> {
    const { helper } = this.edition;
    const answer = await helper.swal_button('swal.Log Out', 'swal.Are you sure you want to quit', 'warning');
    if (answer === 'Confirm') this.now();
    return answer === 'Confirm';
  }

  now(): void {
    const { helper, store } = this.edition;
    helper.firstDetect = true;
    helper.firstWelcome = true;
    helper.firstReddot = true;
    store.updateUser({});
    this.tokens.logout();
  }
}
