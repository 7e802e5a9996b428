import { Injectable, inject } from '@angular/core';
import { last } from 'rxjs';
import { Edition } from '../../core/edition';
import { answerOf } from '../../core/http/backend';
import { sameId } from '../../core/session/session-store';
import { UserLoader } from '../../core/user/user-loader';

/** What the guest has, as the international backend knows it. */
@Injectable({ providedIn: 'root' })
export class Bag {
  private readonly edition = inject(Edition);
  private readonly loader = inject(UserLoader);

  /** Whether a voucher is still in it; undefined when nobody says so. */
  async holds(voucher: string | number): Promise<boolean | undefined> {
    try {
      await answerOf(this.loader.bag(this.edition.country()).pipe(last()));
    } catch {
      return undefined;
    }
    return this.edition.store.voucherInfo.value.some(({ id }) => sameId(id, voucher));
  }
}
