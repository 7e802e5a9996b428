import { Injectable, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { UserInfo } from '../../core/records/user';
import { guestLoader } from '../../core/user/guest-loader';

/** Who pays, and what their record keeps for the next payment. */
@Injectable({ providedIn: 'root' })
export class Payer {
  private readonly edition = inject(Edition);
  private readonly loader = inject(guestLoader);

  get user(): UserInfo {
    return this.edition.user.value;
  }

  remember(fields: UserInfo): void {
    this.edition.store.changeUser(fields);
  }

  /** With the cards that are stored by now. */
  reload(): void {
    this.loader.loadUser(this.edition.country());
  }
}
