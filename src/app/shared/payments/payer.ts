import { Injectable, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { answerOf } from '../../core/http/backend';
import { UserInfo } from '../../core/records/user';
import { Guest } from '../../core/user/guest';
import { guestLoader } from '../../core/user/guest-loader';

/** So long a payment waits for the record of who makes it. */
const patienceMs = 8_000;

/** Who pays, and what their record keeps for the next payment. */
@Injectable({ providedIn: 'root' })
export class Payer {
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly loader = inject(guestLoader);

  get user(): UserInfo {
    return this.edition.user.value;
  }

  /** The same once the record has come: a payment in nobody's name would be credited to nobody. */
  whoPays(): Promise<UserInfo> {
    return answerOf(this.guest.known$, patienceMs);
  }

  remember(fields: UserInfo): void {
    this.edition.store.changeUser(fields);
  }

  /** With the cards that are stored by now. */
  reload(): void {
    this.loader.loadUser(this.edition.country());
  }
}
